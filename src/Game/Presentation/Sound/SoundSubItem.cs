/*
 * Holds the values of one take within a SoundItem. SoundItem.GetRandomSound picks a take and reads
 * its ClipPath, while LoadFromJson fills the other values from a map by their keys.
 */
using Fennow.Game.Content;

namespace Fennow.Game.Presentation.Sound;

/// <summary>One take of a sound. Only its clip is played; the rest is kept with it, and the content check refuses it.</summary>
public sealed class SoundSubItem
{
    /// <summary>
    /// Must be given when the take is created, as LoadFromJson leaves it alone.
    /// </summary>
    public required AssetPath ClipPath { get; set; }

    public AudioSubItemType SubItemType { get; set; }

    /// <summary>
    /// Not weighed in the choice: of three takes, each is picked one time in three, whatever stands
    /// here.
    /// </summary>
    public float Probability { get; set; } = 1;

    /// <summary>
    /// SoundObject multiplies by the volume of the SoundItem, not by this one.
    /// </summary>
    public float Volume { get; set; } = 1;

    public float PitchShift { get; set; }

    public float Pan2D { get; set; }

    public float SpatialBlend { get; set; }

    public float Delay { get; set; }

    public float RandomPitch { get; set; }

    public float RandomVolume { get; set; }

    public float RandomDelay { get; set; }

    public float ClipStopTime { get; set; }

    public float ClipStartTime { get; set; }

    public float FadeIn { get; set; }

    public float FadeOut { get; set; }

    public bool RandomStartPosition { get; set; }

    /// <summary>Takes the values that the map has, but not the clip.</summary>
    public void LoadFromJson(IReadOnlyDictionary<string, object>? data) => new ParsedValues(data)
        .Take<int>("subItemType", value => SubItemType = (AudioSubItemType)value)
        .Take<float>("probability", value => Probability = value)
        .Take<float>("volume", value => Volume = value)
        .Take<float>("pitchShift", value => PitchShift = value)
        .Take<float>("pan2D", value => Pan2D = value)
        .Take<float>("spatialBlend", value => SpatialBlend = value)
        .Take<float>("delay", value => Delay = value)
        .Take<float>("randomPitch", value => RandomPitch = value)
        .Take<float>("randomVolume", value => RandomVolume = value)
        .Take<float>("randomDelay", value => RandomDelay = value)
        .Take<float>("clipStopTime", value => ClipStopTime = value)
        .Take<float>("clipStartTime", value => ClipStartTime = value)
        .Take<float>("fadeIn", value => FadeIn = value)
        .Take<float>("fadeOut", value => FadeOut = value)
        .Take<bool>("randomStartPosition", value => RandomStartPosition = value);
}

/// <summary>What a take stands for.</summary>
public enum AudioSubItemType
{
    /// <summary>
    /// LoadFromJson casts the number of "subItemType" straight to this type, so the numbers must
    /// stay as they are. A number without a name here, such as 7, is kept without an error.
    /// </summary>
    Clip = 0,
    Item = 1,
}
