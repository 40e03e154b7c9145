using System.Collections.Concurrent;
using Fennow.Engine.Assets;
using Fennow.Engine.Input;
using Fennow.Engine.Localisation;
using Fennow.Engine.Objects;
using Fennow.Engine.Sound;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Engine.UI.Sprites;
using Fennow.Engine.World;

namespace Fennow.Engine;

/// <summary>
/// All that one running game stands on, and the order of its frames. Nothing here is shared between two of them,
/// and nothing waits for a frame: the program draws what the objects say, a test just runs frames.
/// </summary>
public sealed class Platform
{
    // Not a thread-static: work that a game starts on other threads stays its own, and a test runner changes threads.
    private static readonly AsyncLocal<Platform?> current = new();

    public Platform(FrameClock clock, Device? device = null, Preferences? preferences = null, int seed = 0)
    {
        Clock = clock;
        Device = device ?? new Device();
        Preferences = preferences ?? new Preferences();
        Random = new Random(seed);
        CosmeticRandom = new Random(~seed);
        Answers = new MainThreadQueue(Log);
        Tasks = new TaskRunner(clock, error => Log.Exception(error));
        Objects = new ObjectLoop(Log);
        Scenes = new SceneList(this);
        Application = new ApplicationState(Objects);
        Interface = new UserInterface(this);
        AssetReader = new AssetReader(Theme.Palette);
        Assets = new AssetStore(AssetReader, Log);
        Assets.SourceAdded += TakeTheme;
        Assets.SourceAdded += TakeSprites;
        Texts = new Texts(Assets, Log, Device.RequestedLanguage ?? Device.SystemLanguage);
        World = new WorldState(this);
        Texts.LanguageChanged += Interface.Translate;
    }

    /// <summary>The game that static calls mean: the last one that ran a frame or was made current in this flow of control.</summary>
    public static Platform Current => current.Value ?? throw new InvalidOperationException("No platform is current: call MakeCurrent on one first.");

    public FrameClock Clock { get; }

    public Log Log { get; } = new();

    public Device Device { get; }

    public Preferences Preferences { get; }

    /// <summary>Only for what decides play, so that a seed gives the same match whatever is seen and heard.</summary>
    /// <remarks>Whoever plays seeded matches one after the other gives each a new one; so nobody keeps it.</remarks>
    public Random Random { get; set; }

    /// <summary>For what decides nothing: sounds, tips, idle animations.</summary>
    public Random CosmeticRandom { get; }

    public InputState Input { get; } = new();

    public AssetReader AssetReader { get; }

    /// <summary>Data assets and templates: first what is built in, then the content that was added.</summary>
    public AssetStore Assets { get; }

    /// <summary>The classes that templates may name. The game adds its own project.</summary>
    public ComponentTypes ComponentTypes { get; } = new();

    public Theme Theme { get; } = new();

    public Texts Texts { get; }

    public FontLibrary Fonts { get; } = new();

    /// <summary>What images and texts can show by name. Content that brings a table replaces it.</summary>
    public SpriteTable Sprites { get; set; } = new();

    /// <summary>The viewport inside the letterbox.</summary>
    public Screen Screen { get; } = new();

    public SoundList Sounds { get; } = new();

    public MainThreadQueue Answers { get; }

    /// <summary>Tasks that outlive every object; a component starts its own with <see cref="Component.StartTask"/>.</summary>
    public TaskRunner Tasks { get; }

    public ObjectLoop Objects { get; }

    public SceneList Scenes { get; }

    public ApplicationState Application { get; }

    public UserInterface Interface { get; }

    public WorldState World { get; }

    /// <summary>This game's value of each <see cref="PerGame{T}"/>.</summary>
    internal ConcurrentDictionary<object, object> Cells { get; } = new();

    /// <summary>For calls into the game from outside its frames. An <c>async</c> method keeps the change from its caller.</summary>
    public void MakeCurrent() => current.Value = this;

    public void RunFrame(Action? draw = null)
    {
        MakeCurrent();
        Clock.BeginFrame();
        if (Clock.HasSlept)
        {
            Application.Wake();
        }

        Sounds.DropEnded();
        Input.BeginFrame();
        Answers.RunAll();
        Objects.RunStarts();
        Interface.Advance();
        Objects.RunUpdates();
        Tasks.AdvanceFrame();
        Objects.RunAnimations();
        Objects.RunLateUpdates();
        Interface.Arrange();
        draw?.Invoke();
        Tasks.EndFrame();
        Objects.RemoveDestroyed();
    }

    private void TakeSprites(IContentSource source)
    {
        if (source.Read($"{SpriteTableFile.Folder}/{SpriteTableFile.Name}") is { } table)
        {
            Sprites = SpriteTableFile.Read(new MemoryStream(table));
        }
    }

    private void TakeTheme(IContentSource source)
    {
        if (source.Read(Theme.File) is { } text)
        {
            List<Finding> findings = [];
            Theme.Read(text, findings);
            findings.ForEach(finding => Log.Error(finding.ToString()));
        }
    }
}
