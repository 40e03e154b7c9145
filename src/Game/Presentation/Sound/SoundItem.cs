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

    // The rest is kept with an item, and does not change how it plays. The content check refuses it.
    public AudioPickSubItemMode PickMode { get; set; } = AudioPickSubItemMode.RandomNotSameTwice;

    public float MinTimeBetweenPlay { get; set; } = 0.1f;

    public float Delay { get; set; }

    public bool Use3DForGaplessLoop { get; set; } = true;

    public bool DestroyOnLoad { get; set; } = true;

    public bool OverrideSourceSettings { get; set; }

    public float SourceMinDistance { get; set; } = 1;

    public float SourceMaxDistance { get; set; } = 500;

    public bool Persistent { get; set; }

    public int LastChosen { get; set; } = -1;

    public double LastPlayedTime { get; set; } = -1;

    public string Category { get; set; } = "";

    public AssetPath GetRandomSound(Random random) => SubItems[random.Next(SubItems.Length)].ClipPath;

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

/// <summary>How an item wishes its takes to be chosen.</summary>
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
