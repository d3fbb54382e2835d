// The engine's frame loop, which some tests run, exists once.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
[assembly: Xunit.AssemblyFixture<FreshStart>]
