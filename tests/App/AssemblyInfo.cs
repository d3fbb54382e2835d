// The frame loop and its clocks exist once, so tests take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
[assembly: Xunit.AssemblyFixture<FreshStart>]
[assembly: Game.Tests.ErrorCheck]
