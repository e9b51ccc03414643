using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Valtena;

/// <summary>
/// Lets several processes run the tests of one assembly together: each takes the next class that nobody has taken. "./test" starts
/// them and names a folder for it; without one, as in an editor, this process runs everything.
/// </summary>
public sealed class SharedRun(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly)
        => Environment.GetEnvironmentVariable("VALTENA_TEST_TURNS") is { Length: > 0 } folder
            ? new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink, folder)
            : base.CreateExecutor(assembly);

    sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages, string folder)
        : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> tests, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, tests, DiagnosticMessageSink, results, options, folder);
            await runner.RunAsync();
        }
    }

    /// <summary>
    /// The folder gets a file for each class that is taken, which tells in the end how many milliseconds it took. Those of the last
    /// whole run lie beside it in "last".
    /// </summary>
    sealed class Runner : XunitTestAssemblyRunner
    {
        readonly string folder;

        public Runner(
            ITestAssembly assembly, IEnumerable<IXunitTestCase> tests, IMessageSink messages, IMessageSink results, ITestFrameworkExecutionOptions options, string folder)
            : base(assembly, tests, messages, results, options)
        {
            this.folder = folder;
            TestCollectionOrderer = new LongestFirst(Path.Combine(folder, "..", "last"));
        }

        protected override async Task<RunSummary> RunTestCollectionAsync(
            IMessageBus bus, ITestCollection collection, IEnumerable<IXunitTestCase> tests, CancellationTokenSource cancellation)
        {
            var file = Path.Combine(folder, collection.DisplayName);
            if (!IsFree(file))
                return new RunSummary();
            using var watched = new WatchedBus(bus);
            var summary = await base.RunTestCollectionAsync(watched, collection, tests, cancellation);
            File.WriteAllText(file, $"{summary.Time * 1000:0}");
            return summary;
        }

        /// <summary>Takes it, when nobody has.</summary>
        static bool IsFree(string file)
        {
            try
            {
                File.Open(file, FileMode.CreateNew).Dispose();
                return true;
            }
            catch (IOException) when (File.Exists(file))
            {
                return false;
            }
        }
    }

    /// <summary>New classes, then those that took long last time: so all processes end at about the same time.</summary>
    sealed class LongestFirst(string lastRun) : ITestCollectionOrderer
    {
        /// <summary>Begin first where no run is known.</summary>
        static readonly string[] usuallyLong = ["BalanceTests", "PeoplesWishesTests", "GreatFightTests", "WanderingPlayerTests", "FirstActTests", "PlacesInTimeTests"];

        public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections)
            => collections.OrderByDescending(one => LastTime(Path.Combine(lastRun, one.DisplayName)))
                .ThenByDescending(static one => usuallyLong.Contains(one.DisplayName.Split('.')[^1]));

        static int LastTime(string file) => File.Exists(file) && int.TryParse(File.ReadAllText(file), out var time) ? time : int.MaxValue;
    }

    /// <summary>Ends the process, and names the test, when one doesn't end.</summary>
    sealed class WatchedBus : IMessageBus
    {
        /// <summary>Longer for tests that somebody has asked for because they take minutes.</summary>
        static readonly TimeSpan patience = TimeSpan.FromMinutes(Environment.GetEnvironmentVariable("VALTENA_ALL_FIGHTS") == "1" ? 20 : 3);

        readonly IMessageBus bus;
        readonly Timer timer;
        string test = "";

        public WatchedBus(IMessageBus bus)
        {
            this.bus = bus;
            timer = new Timer(_ => Environment.FailFast($"This test doesn't end: {test}"));
        }

        public bool QueueMessage(IMessageSinkMessage message)
        {
            if (message is ITestStarting start)
            {
                test = start.Test.DisplayName;
                timer.Change(patience, Timeout.InfiniteTimeSpan);
            }
            return bus.QueueMessage(message);
        }

        public void Dispose() => timer.Dispose(); // the bus itself belongs to the whole run
    }
}
