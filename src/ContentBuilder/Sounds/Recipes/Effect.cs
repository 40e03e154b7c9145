namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>A sound effect: layers that are added up.</summary>
internal sealed record Effect(string Feel, List<Layer> Layers, double Level = 0, int? Variants = null, bool? Stereo = null,
    double Loop = 0, int MaxInstances = 0, ReverbSettings? Room = null);
