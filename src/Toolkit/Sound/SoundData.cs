using Fennow.Game.Content;
using Fennow.Game.Presentation.Sound;

namespace Fennow.Toolkit.Sound;

/// <summary>The settings of a sound as a plain value, for effects that carry their own.</summary>
public readonly record struct SoundData(
    string SoundId, ESoundType SoundType, bool Loop, float SpatialBlend, float Mindist, float Maxdist, float Volume, int MaxInstances, AssetPath[] SoundPath);
