using Fennow.Game.Content;

namespace Fennow.Game.Presentation.Sound;

/// <summary>One sound of the game, with its takes. All are heard the same wherever they happen.</summary>
public sealed class SoundItem
{
    public string InternalName { get; set; } = "";

    public ESoundType SoundType { get; set; } = ESoundType.Sfx;

    public float Volume { get; set; } = 1;

    public AudioLoopMode LoopMode { get; set; }

    /// <summary>How many may play at once; any number when not above 0.</summary>
    public int MaxInstanceCount { get; set; }

    public SoundSubItem[] SubItems { get; set; } = [];

    public bool Loop => LoopMode != AudioLoopMode.DoNotLoop;

    public AudioPickSubItemMode PickMode { get; set; } = AudioPickSubItemMode.RandomNotSameTwice;

    /// <summary>Seconds. What is asked for sooner after the play before is set apart from it.</summary>
    public float MinTimeBetweenPlay { get; set; } = 0.1f;

    /// <summary>The take that was played last; -1 for none.</summary>
    public int LastChosen { get; set; } = -1;

    /// <summary>The real time at which the last play begins; -1 for none.</summary>
    public double LastPlayedTime { get; set; } = -1;

    /// <summary>How many plays the last one was set apart from.</summary>
    internal int PlaceInRow { get; set; }

    // The rest is kept with an item, and does not change how it plays. The content check refuses it.
    public float Delay { get; set; }

    public bool Use3DForGaplessLoop { get; set; } = true;

    public bool DestroyOnLoad { get; set; } = true;

    public bool OverrideSourceSettings { get; set; }

    public float SourceMinDistance { get; set; } = 1;

    public float SourceMaxDistance { get; set; } = 500;

    public bool Persistent { get; set; }

    public string Category { get; set; } = "";

    /// <summary>The clip of the next take.</summary>
    public AssetPath GetRandomSound(Random random)
    {
        var count = SubItems.Length;
        LastChosen = PickMode switch
        {
            AudioPickSubItemMode.Sequence => (LastChosen + 1) % count,
            AudioPickSubItemMode.SequenceWithRandomStart when LastChosen >= 0 => (LastChosen + 1) % count,
            AudioPickSubItemMode.RandomNotSameTwice when LastChosen >= 0 && count > 1 => (LastChosen + 1 + random.Next(count - 1)) % count,
            _ => random.Next(count),
        };
        return SubItems[LastChosen].ClipPath;
    }

    /// <summary>Takes the values that the map has, but neither the type nor the takes.</summary>
    public void LoadFromJson(IReadOnlyDictionary<string, object>? data) => new ParsedValues(data)
        .Take<string>("internalName", value => InternalName = value)
        .Take<float>("volume", value => Volume = value)
        .Take<int>("loopMode", value => LoopMode = (AudioLoopMode)value)
        .Take<int>("pickMode", value => PickMode = (AudioPickSubItemMode)value)
        .Take<float>("minTimeBetweenPlay", value => MinTimeBetweenPlay = value)
        .Take<int>("maxInstanceCount", value => MaxInstanceCount = value)
        .Take<float>("delay", value => Delay = value)
        .Take<bool>("use3DForGaplessLoop", value => Use3DForGaplessLoop = value)
        .Take<bool>("destroyOnLoad", value => DestroyOnLoad = value)
        .Take<bool>("overrideSourceSettings", value => OverrideSourceSettings = value)
        .Take<float>("sourceMinDistance", value => SourceMinDistance = value)
        .Take<float>("sourceMaxDistance", value => SourceMaxDistance = value)
        .Take<bool>("persistent", value => Persistent = value)
        .Take<int>("lastChosen", value => LastChosen = value)
        .Take<double>("lastPlayedTime", value => LastPlayedTime = value)
        .Take<string>("category", value => Category = value);
}

/// <summary>Every mode but the first lets the clip loop.</summary>
public enum AudioLoopMode
{
    DoNotLoop = 0,
    LoopSubItem = 1,
    LoopSequence = 2,
    LoopSequenceGapless = 3,
}

/// <summary>How the takes of an item follow each other. Each play has one: the last two modes are as good as <see cref="Random"/>.</summary>
public enum AudioPickSubItemMode
{
    Disabled = 0,
    Random = 1,
    RandomNotSameTwice = 2,
    Sequence = 3,
    SequenceWithRandomStart = 4,
    AllSimultaneously = 5,
    TwoSimultaneously = 6,
}
