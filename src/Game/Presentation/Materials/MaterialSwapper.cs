using Fennow.Engine.Objects;
using Fennow.Game.Match.Flow.Clock;

namespace Fennow.Game.Presentation.Materials;

/// <summary>Gives a model or a piece of a scene its look for the day or the night, in a match or in the menus.</summary>
public sealed class MaterialSwapper : Component
{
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

    protected override void OnStart()
    {
        if (ClockModule.Running is { } clock)
        {
            Follow(clock.EffectiveState);
            Subscribe(Follow, clock.ClockCycleUpdate);
        }
    }

    private void Follow(IClockState state) => Swap(state.IsDay ? MaterialType.DAY : MaterialType.NIGHT);
}
