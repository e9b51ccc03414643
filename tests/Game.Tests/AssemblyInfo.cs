// The game keeps its state in static fields: tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Valtena.SharedRun", "Valtena.Game.Tests")]
