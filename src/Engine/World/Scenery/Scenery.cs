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

    private const float DuskSeconds = 1.2f;

    private SceneryFile? file;
    private Land? land;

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

    /// <summary>How far its light has come from day (0) to night (1). It follows <see cref="DayNight"/>.</summary>
    public float Night { get; private set; }

    public Lighting Lighting
    {
        get
        {
            if (file is not { Day: { } day, Night: { } night })
            {
                return Lighting.Studio;
            }

            var now = Lighting.Lerp(day, night, Ease.Smooth(Night));
            return now with { From = now.From * new Vector3(1, 1, -1) };
        }
    }

    /// <summary>Null while it has no scene or no rows.</summary>
    public Land? Land => land ??= file is null || Rows.Length == 0 ? null : LandBuilder.Build(Platform.World.Figures, file, Rows);

    public void Animate()
    {
        var (goal, step) = (Platform.World.Globals.GetFloat(DayNight), (float)Platform.Clock.FrameTime / DuskSeconds);
        Night = Math.Clamp(goal, Night - step, Night + step);
    }

    protected override void OnEnabled()
    {
        Platform.World.Sceneries.Add(this);
        Read();
    }

    // A match that begins by night does not begin with dusk.
    protected override void OnStart() => Night = Platform.World.Globals.GetFloat(DayNight);

    protected override void OnDisabled() => Platform.World.Sceneries.Remove(this);

    private void Read()
    {
        file = Scene.Length == 0 ? null : SceneryFile.Read(Platform.Assets, Scene);
        if (file is null && Scene.Length > 0)
        {
            Platform.Log.Error($"There is no scene \"{Scene}\", or none that it can be made from.");
        }
    }
}
