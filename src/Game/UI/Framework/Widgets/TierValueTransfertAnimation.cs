using Fennow.Engine.Objects;

namespace Fennow.Game.UI.Framework.Widgets;

/// <summary>A counter whose icon appears when the count is done.</summary>
public sealed class TierValueTransfertAnimation : ValueTransfertAnimation
{
    public required SceneObject Icon { get; set; }

    protected override void OnCreated()
    {
        Icon.SetActive(false);
        Complete += () => Icon.SetActive(true);
    }
}
