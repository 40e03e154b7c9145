/*
 * Runs ModuleInitilization over small scripted modules and checks start order, progress, retries,
 * time limits and the release of configurations. Each test registers its modules through Add, then
 * calls Execute, which takes a snapshot of the registered modules and begins at once; game.Run
 * then moves the clock frame by frame. The modules write their begin and end into the shared log,
 * and the Update event fills progress, so the tests compare plain lists of text.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tests.Core.Modules;

public sealed class ModuleInitilizationTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> log = [];
    private readonly List<string> progress = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Modules_start_level_by_level_and_report_in_their_order()
    {
        // Registered first but begun last, because it needs IQuick. It also waits for slow, which
        // it does not depend on: a level starts when the whole level before it has ended.
        var late = Add<ILate>(new TestModule(this, "late", needs: typeof(IQuick)));
        Add<ISlow>(new TestModule(this, "slow", seconds: 3));
        Add<IQuick>(new TestModule(this, "quick", seconds: 1));

        var run = Execute(out var initialization);
        // No frame has run yet, so Execute itself carries every module of the first level up to
        // its first wait, in the order of registration.
        Assert.Equal(["slow begins", "quick begins"], log);

        game.Run(frames: 4, seconds: 1);
        Assert.True(run.IsOver);
        Assert.False(initialization.HasError);
        Assert.Equal(["slow begins", "quick begins", "quick ends", "slow ends", "late begins", "late ends"], log);
        // The total is four because the content module that TestGame registers is counted beside
        // the three added here.
        Assert.Equal(["1/4", "2/4", "3/4"], progress);
        Assert.True(late.InitSuccess);
    }

    [Fact]
    public void A_retry_starts_only_what_has_not_succeeded()
    {
        Add<IQuick>(new TestModule(this, "quick"));
        var broken = Add<ISlow>(new TestModule(this, "broken") { Fault = new InvalidDataException("no answer") });
        Add<ILate>(new TestModule(this, "late", needs: typeof(ISlow)));

        var run = Execute(out var initialization);
        // None of these modules waits, so the run is over when Execute returns and no frame is
        // needed.
        Assert.True(run.IsOver && initialization.HasError);
        // The fault is thrown after the begin was logged, which leaves no end for broken, and late
        // stays out because the module it needs has failed.
        Assert.Equal(["quick begins", "quick ends", "broken begins"], log);
        Assert.Equal(1, broken.InitilizationError?.ErrorCode);
        Assert.Contains(game.Log, entry => entry.Message.StartsWith("Error in module TestModule :: System.IO.InvalidDataException: no answer"));

        log.Clear();
        broken.Fault = null;
        // The same initialization is executed again. It leaves out quick, which has already
        // succeeded, and reaches late now that broken succeeds.
        game.Run(until: initialization.Execute());
        Assert.False(initialization.HasError);
        Assert.Equal(["broken begins", "broken ends", "late begins", "late ends"], log);
        // Unlike the log, progress was not cleared, so this list spans both runs and shows that
        // the retry counts on instead of starting over.
        Assert.Equal(["1/4", "2/4", "3/4"], progress);
    }

    [Fact]
    public void A_module_that_takes_too_long_is_stopped_and_one_without_limit_is_not()
    {
        // A limit of -1 means no limit: 40 seconds would otherwise exceed the 15 seconds that the
        // other module is allowed.
        var patient = Add<IQuick>(new TestModule(this, "patient", seconds: 40) { Limit = -1 });
        var stuck = Add<ISlow>(new TestModule(this, "stuck", seconds: 60) { Limit = 15000 });

        var run = Execute(out var initialization);
        game.Run(frames: 15, seconds: 1);
        // The limit is in milliseconds and may be used up in full: after exactly 15 seconds there
        // is no error yet, and one millisecond more brings it.
        Assert.False(stuck.HasInitilizationError);

        game.Run(frames: 1, seconds: 0.001);
        // The exceptions are compared by value. There is no inner exception, which is why the
        // logged message ends right after its colons.
        Assert.Equal(new ModuleInitilizationException(1, null), stuck.InitilizationError);
        Assert.False(run.IsOver);

        // This brings the clock to about 75 seconds, past the 60 that stuck wanted, so its end
        // would be in the log if its routine were still running.
        game.Run(frames: 60, seconds: 1);
        Assert.True(run.IsOver && initialization.HasError && patient.InitSuccess);
        Assert.DoesNotContain("stuck ends", log);
        Assert.Contains(game.Log, entry => entry.Message == "Error in module TestModule :: ");
    }

    [Fact]
    public void A_missing_configuration_fails_the_module_until_a_retry_finds_it()
    {
        var path = new AssetPath("Tweakables", "test");
        var module = game.Add<IQuick, ConfiguredModule>(new ConfiguredModule(path));

        Execute(out var initialization);
        Assert.True(initialization.HasError);
        // A failed load must not keep its request open, or each retry would add another.
        Assert.Equal(0, game.Content.OpenRequests);

        game.Content.Add("Tweakables", "the values");
        game.Run(until: initialization.Execute());
        Assert.Equal("the values", module.Config);

        // The request stays open for as long as the module lives. The first Dispose gives it back,
        // and the second must not count it down again.
        Assert.Equal(1, game.Content.OpenRequests);
        module.Dispose();
        module.Dispose();
        Assert.Equal(0, game.Content.OpenRequests);
    }

    private TestModule Add<T>(TestModule module)
        where T : class
    {
        // All test modules share one class, so the interface name serves as the Id that tells them
        // apart.
        module.InterfaceName = typeof(T).Name;
        GameEngine.Register<T>(module);
        return module;
    }

    private FrameTask Execute(out ModuleInitilization initialization)
    {
        // The modules are copied at this moment, so whatever a test wants started has to be added
        // before this call.
        initialization = new ModuleInitilization([.. GameEngine.Modules]);
        initialization.Update += (count, total, _) => progress.Add($"{count}/{total}");
        return initialization.Execute();
    }

    private interface IQuick;

    private interface ISlow;

    private interface ILate;

    private sealed class TestModule : BaseModule, IQuick, ISlow, ILate
    {
        private readonly ModuleInitilizationTests test;
        private readonly string name;
        private readonly float seconds;

        public TestModule(ModuleInitilizationTests test, string name, float seconds = 0, Type? needs = null)
        {
            (this.test, this.name, this.seconds) = (test, name, seconds);
            // AddDepedency takes the interface as a type argument, so the Type is translated by
            // hand. Any other type passed as needs is dropped without an error; a new dependency
            // requires a branch here.
            if (needs == typeof(IQuick))
            {
                AddDepedency<IQuick>();
            }
            else if (needs == typeof(ISlow))
            {
                AddDepedency<ISlow>();
            }
        }

        public override string Id => InterfaceName;

        public string InterfaceName { get; set; } = "";

        public override long InitTimeout => Limit;

        public long Limit { get; init; } = 15000;

        public Exception? Fault { get; set; }

        protected override IEnumerator Initialize_Internal()
        {
            test.log.Add(name + " begins");
            if (Fault is not null)
            {
                throw Fault;
            }

            // Without seconds the routine ends with no yield at all, so it finishes in the same
            // step in which it began.
            if (seconds > 0)
            {
                yield return new WaitForSeconds(seconds);
            }

            test.log.Add(name + " ends");
        }
    }

    private sealed class ConfiguredModule(AssetPath path) : BaseModule(path), IQuick
    {
        public override string Id => nameof(IQuick);

        public string? Config { get; private set; }

        protected override IEnumerator Initialize_Internal()
        {
            yield return LoadConfig<string>(config => Config = config);
        }
    }
}
