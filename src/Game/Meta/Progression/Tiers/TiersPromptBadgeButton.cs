/*
 * Shows one tier's icon, with a different colour shift while that tier is locked, and passes a
 * press on through Clicked, so that the owner decides where it leads.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Tiers;

/// <summary>A small badge below the ladder.</summary>
public sealed class TiersPromptBadgeButton : Component
{
    public event Action? Clicked;

    public required TextureItem BadgeIcon { get; set; }

    public void SetBadge(TextureId badge, bool isLocked)
    {
        BadgeIcon.UpdateTextureIfValid(badge);
        BadgeIcon.Get<Image>()?.Shift = isLocked ? ColorShift.NotNow : ColorShift.None;
    }

    public void OnBadgeClick() => Clicked?.Invoke();
}
