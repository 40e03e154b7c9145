using Fennow.Engine.Animation;

namespace Fennow.Engine.World;

/// <summary>A movement as it is authored in a rig under <c>figures/clips/</c>, for all figures with bones of these names.</summary>
internal sealed record ClipFile
{
    /// <summary>In seconds.</summary>
    public float Length { get; init; } = 1;

    public bool Loop { get; init; }

    /// <summary>The moments that the game waits for, by name.</summary>
    public Dictionary<string, float> Marks { get; init; } = [];

    /// <summary>What the figure's components do at moments of the clip, such as a sound or an effect.</summary>
    public TimedCall[] Calls { get; init; } = [];

    /// <summary>Further names by which the game asks for it.</summary>
    public string[] Triggers { get; init; } = [];

    /// <summary>Parameters that must be above these values for the triggers to play the clip. Of several clips, the rig's first that fits plays.</summary>
    public Dictionary<string, float> Above { get; init; } = [];

    public PoseEntry[] Poses { get; init; } = [];
}

/// <summary>How the bones stand at one moment of a clip.</summary>
internal sealed record PoseEntry
{
    public float At { get; init; }

    /// <summary>Of the way to it.</summary>
    public PoseEase Ease { get; init; }

    /// <summary>Up to nine numbers each: turn, move and growth in x, y and z. What is not named is at rest.</summary>
    public Dictionary<string, float[]> Bones { get; init; } = [];
}

internal enum PoseEase
{
    Soft,
    In,
    Out,
    Line,

    /// <summary>Overshoots and comes back.</summary>
    Back,
}
