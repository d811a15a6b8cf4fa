using Xunit.Sdk;
using Xunit.v3;

// There is one stage and one main thread.
[assembly: Parallelization(Mode = ParallelMode.None)]
