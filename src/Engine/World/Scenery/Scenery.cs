using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.World;

/// <summary>
/// A board with its blockers, the land around it and its light. The middle of a tile lies at (column + 0.5, 0,
/// row + 0.5) of this object. The land is only built when somebody wants to see it.
/// </summary>
public sealed class Scenery : Component, IAnimated
{
    /// <summary>The global value that is 0 by day and 1 by night.</summary>
    public const string DayNight = "DayNight";

    private const float FadeSeconds = 1.2f;

    private SceneryFile? file;
    private Land? land;
    private LightFade fade;

    /// <summary>The id of its file under <c>scenes/</c>.</summary>
    public string Scene
    {
        get;
        set
        {
            (field, land) = (value, null);
            if (IsRunning)
            {
                Read();
            }
        }
    } = "";

    /// <summary>
    /// The board as the player sees it, the far row first: a letter for each tile, with or without spaces between them.
    /// The scene knows the letters of its blockers; "." is an empty tile, and any other letter a bare one.
    /// </summary>
    public string[] Rows
    {
        get;
        set
        {
            string[] letters = [.. value.Select(static row => row.Replace(" ", ""))];
            if (letters.Any(row => row.Length != letters[0].Length))
            {
                throw new ArgumentException($"The rows of a board must be equally long: {string.Join('/', letters)}.");
            }

            (field, land) = (letters, null);
        }
    } = [];

    /// <summary>What the hour changes in the light of its day or night.</summary>
    public HourLight Hour { get; set; } = new();

    /// <summary>Its light follows <see cref="DayNight"/> and <see cref="Hour"/>, and takes a moment to get there.</summary>
    public LightFade Fade => IsStarted ? fade with { Fraction = Ease.Smooth(fade.Fraction) } : LightFade.None(WantedLighting);

    public Lighting Lighting => Fade.Now;

    public bool IsLightChanging => fade.Fraction < 1 || fade.To != WantedLighting;

    /// <summary>Null while it has no scene or no rows.</summary>
    public Land? Land => land ??= file is null || Rows.Length == 0 ? null : LandBuilder.Build(Platform.World.Figures, file, Rows);

    private Lighting WantedLighting
    {
        get
        {
            if (file is not { Day: { } day, Night: { } night })
            {
                return Lighting.Studio;
            }

            var lighting = Platform.World.Globals.GetFloat(DayNight) < 0.5f ? day : night;
            return Hour.Change(lighting with { From = lighting.From * new Vector3(1, 1, -1) });
        }
    }

    /// <summary>Takes the light that is wanted at once: a match that begins by night does not begin with dusk.</summary>
    public void SkipFade() => fade = LightFade.None(WantedLighting);

    public void Animate()
    {
        if (WantedLighting is var wanted && wanted != fade.To)
        {
            fade = new LightFade(Lighting, wanted, 0);
        }

        if (fade.Fraction < 1)
        {
            var fraction = fade.Fraction + ((float)Platform.Clock.FrameTime / FadeSeconds);
            fade = fraction < 1 ? fade with { Fraction = fraction } : LightFade.None(fade.To);
        }
    }

    protected override void OnEnabled()
    {
        Platform.World.Sceneries.Add(this);
        Read();
    }

    protected override void OnStart() => SkipFade();

    protected override void OnDisabled() => Platform.World.Sceneries.Remove(this);

    private void Read()
    {
        file = Scene.Length == 0 ? null : SceneryFile.Read(Platform.Assets, Scene);
        if (file is null && Scene.Length > 0)
        {
            Platform.Log.Error($"There is no scene \"{Scene}\", or none that it can be made from.");
        }

        SkipFade();
    }
}
