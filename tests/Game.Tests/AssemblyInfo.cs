// The game's registries are static: two tests at once would share them.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
