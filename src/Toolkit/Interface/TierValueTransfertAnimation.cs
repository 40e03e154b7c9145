using Fennow.Engine.Objects;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Toolkit.Interface;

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
