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

    /// <summary>For nightfall and daybreak, which run over the land.</summary>
    private const float WaveSeconds = 1.6f;

    private SceneryFile? file;
    private Land? land;
    private LightFade fade;
    private bool isNight;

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
    public LightFade Fade => !IsStarted ? LightFade.None(WantedLighting) : fade.Wave is null ? fade with { Fraction = Ease.Smooth(fade.Fraction) } : fade;

    public Lighting Lighting => Fade.Now;

    public bool IsLightChanging => fade.Fraction < 1 || fade.To != WantedLighting;

    /// <summary>Null while it has no scene or no rows.</summary>
    public Land? Land => land ??= file is null || Rows.Length == 0 ? null : LandBuilder.Build(Platform.World.Figures, file, Rows);

    private bool WantsNight => Platform.World.Globals.GetFloat(DayNight) >= 0.5f;

    private Lighting WantedLighting
    {
        get
        {
            if (file is not { Day: { } day, Night: { } night })
            {
                return Lighting.Studio;
            }

            var lighting = WantsNight ? night : day;
            return Hour.Change(lighting with { From = lighting.From * new Vector3(1, 1, -1) });
        }
    }

    /// <summary>Takes the light that is wanted at once: a match that begins by night does not begin with dusk.</summary>
    public void SkipFade() => (fade, isNight) = (LightFade.None(WantedLighting), WantsNight);

    /// <summary>Whether the light that is wanted has come to a place of the world.</summary>
    public bool IsLitAt(Vector3 place) => fade.To == WantedLighting && Fade.FractionAt(place) >= 0.5f;

    public void Animate()
    {
        if (WantedLighting is var wanted && wanted != fade.To)
        {
            fade = new LightFade(Lighting, wanted, 0, isNight == WantsNight ? null : Wave());
            isNight = WantsNight;
        }

        if (fade.Fraction < 1)
        {
            var fraction = fade.Fraction + ((float)Platform.Clock.FrameTime / (fade.Wave is null ? FadeSeconds : WaveSeconds));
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

    /// <summary>The night comes from where the sun has set, at the right, and goes the way that it came.</summary>
    private LightWave Wave()
    {
        var (columns, rows) = (Rows is [var row, ..] ? row.Length : 0, Rows.Length);
        var (right, left) = (Transform.ToWorld(new Vector3(columns + 1, 0, 0.8f * rows)), Transform.ToWorld(new Vector3(-1, 0, 0.2f * rows)));
        return WantsNight ? new LightWave(right, left) : new LightWave(left, right);
    }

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
