using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Materials;

/// <summary>Gives a model or a piece of a scene its look for the day or the night, in a match or in the menus.</summary>
public sealed class MaterialSwapper : Component
{
    // Not built yet: in a match it follows the turn clock, from its start on.
    public MaterialData[] MaterialsData { get; set; } = [];

    /// <summary>Every footer that any of the looks shows.</summary>
    public SceneObject[] AllFooters { get; set; } = [];

    public void Swap(MaterialType materialDataType)
    {
        var look = Array.Find(MaterialsData, data => data.Type == materialDataType)
            ?? throw new InvalidOperationException($"\"{Object.Name}\" has no materials for {materialDataType}.");
        foreach (var entry in look.MatsForRenderer)
        {
            entry.Renderer.Material = entry.Material;
        }

        foreach (var footer in AllFooters)
        {
            footer.SetActive(footer == look.FooterObject);
        }

        look.FooterObject?.SetActive(true);
    }
}
