using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.StartUp;
using Fennow.Game.Tests.Content;

namespace Fennow.Game.Tests;

/// <summary>
/// A game without a window, whose time passes only in <see cref="Run(int, double)"/>. Its registry holds the content module alone:
/// add what the test needs.
/// </summary>
public sealed class TestGame : IDisposable
{
    private readonly ManualClock clock = new();
    private readonly GameEngine engine;

    public TestGame()
        : this("", game => game.Content)
    {
    }

    private TestGame(string contentFolder, Func<TestGame, IAssetBundleModule> openContent, string? language = null)
    {
        Platform = new Platform(clock, new Device { PersistentFolder = Folder, ContentFolder = contentFolder, RequestedLanguage = language });
        Platform.Log.Written += Log.Add;
        BuiltIn.AddTo(Platform);
        Platform.MakeCurrent();
        engine = new GameEngine();
        GameEngine.Register<IAssetBundleModule>(openContent(this));
    }

    public Platform Platform { get; }

    /// <summary>The game's persistent folder, which the test need not create and which goes with it.</summary>
    public string Folder { get; } = Path.Combine(Path.GetTempPath(), "fennow-test-" + Guid.NewGuid().ToString("N"));

    public List<LogEntry> Log { get; } = [];

    /// <summary>What the game's content requests find, unless it has the built content.</summary>
    public TestContent Content { get; } = new();

    /// <summary>With the game's real bundles, texts, fonts and sprites.</summary>
    public static TestGame WithBuiltContent(string? language = null) => new(Installation.BuiltContent, _ => ShippedContent.Open(), language);

    /// <summary>With these files packed into bundles; see <see cref="TestRelease.Write"/>.</summary>
    public static TestGame WithBundles(params (string Path, string Text)[] files) => new("", game =>
    {
        TestRelease.Write(game.Folder, files);
        return ShippedContent.Open(game.Folder);
    });

    /// <summary>Puts a module into the registry, not yet initialised.</summary>
    public TModule Add<TInterface, TModule>(TModule module)
        where TInterface : class
        where TModule : TInterface, IBaseModule
    {
        GameEngine.Register<TInterface>(module);
        return module;
    }

    /// <summary>Initialises all modules in the registry, as the start-up does.</summary>
    public void Start()
    {
        var initialization = new ModuleInitilization([.. GameEngine.Modules]);
        Run(until: initialization.Execute());
        Assert.False(initialization.HasError, string.Join('\n', Log.Select(entry => $"{entry.Level}: {entry.Message}")));
    }

    public void Run(int frames = 1, double seconds = 1 / 60d)
    {
        for (var i = 0; i < frames; i++)
        {
            clock.Move(seconds);
            Platform.RunFrame();
        }
    }

    /// <summary>Runs frames until the task is over, at most <paramref name="frames"/> of them.</summary>
    public void Run(FrameTask until, int frames = 10_000)
    {
        for (; !until.IsOver; frames--)
        {
            Assert.True(frames > 0, "The task does not end.");
            Run();
        }
    }

    public void Dispose()
    {
        engine.Dispose();
        if (Directory.Exists(Folder))
        {
            Directory.Delete(Folder, recursive: true);
        }
    }
}
