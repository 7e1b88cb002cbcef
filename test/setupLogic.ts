/** Native modules that logic reaches through adapters; in plain Node they have nothing to stand on. */
