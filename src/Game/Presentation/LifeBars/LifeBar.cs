using System.Globalization;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.LifeBars;

/// <summary>A unit's hit points, actions and statuses, in the HUD at the place where the unit is seen.</summary>
public sealed class LifeBar : Component, ILateUpdated
{
    private Transform? unit;
    private float anchorHeight;
    private float displayOffset;
    private float drainSpeed;
    private (int Current, int Total) health;

    public required Bar Health { get; set; }

    /// <summary>Lies behind the health and follows it down, so that a loss can be seen.</summary>
    public required Bar Remainder { get; set; }

    /// <summary>Lies over the part of the health that a hit would take, hidden.</summary>
    public required Bar DamagePreview { get; set; }

    /// <summary>Tells the sides apart without their colours.</summary>
    public required SceneObject AllyRim { get; set; }

    public required Text HealthTxt { get; set; }

    public required Text LevelTxt { get; set; }

    /// <summary>What a spell that is being aimed would not do.</summary>
    public required Text NoteTxt { get; set; }

    public required SceneObject MovementObjAvailable { get; set; }

    public required SceneObject ActionObjAvailable { get; set; }

    /// <summary>The statuses in full, as a selected bar shows them.</summary>
    public required SceneObject StatusContainer { get; set; }

    /// <summary>Each stands on a plate that is shown with it.</summary>
    public required List<Image> StatusIcons { get; set; }

    /// <summary>Counts the statuses for which there is no room.</summary>
    public required Text MoreStatusesTxt { get; set; }

    /// <summary>The statuses at a glance, in the place of the full ones.</summary>
    public required SceneObject DotContainer { get; set; }

    /// <summary>One for each status.</summary>
    public required List<Image> StatusDots { get; set; }

    [SpriteName]
    public required string AllyFill { get; set; }

    [SpriteName]
    public required string EnemyFill { get; set; }

    public float DrainSeconds { get; set; } = 0.4f;

    private CanvasGroup? Group => field ??= Get<CanvasGroup>();

    private ICameraModule Camera => field ??= GamePlayEngine.Module<ICameraModule>();

    /// <param name="height">Of the point that it follows, above the unit's feet.</param>
    /// <param name="offset">From there down the screen, in world units.</param>
    public void Follow(Transform target, float height, float offset) => (unit, anchorHeight, displayOffset) = (target, height, offset);

    public void SetHealth(int current, int total)
    {
        health = (current, total);
        HealthTxt.Value = current.ToString(CultureInfo.InvariantCulture);
        if (total > 0)
        {
            Health.Value = current / (float)total;
            Remainder.Value = Math.Max(Remainder.Value, Health.Value);
            drainSpeed = (Remainder.Value - Health.Value) / DrainSeconds;
        }
    }

    /// <summary>Tells how much a hit would take, and lets the fill show what is left.</summary>
    /// <param name="damagePercent">A fraction of the whole bar.</param>
    public void EnableDamagePrevision(bool isEnable, float damagePercent)
    {
        DamagePreview.Value = Health.Value;
        DamagePreview.Fill?.Area.AnchorMin = new Vector2(Math.Max(0, Health.Value - damagePercent), 0);
        DamagePreview.Object.SetActive(isEnable);
        HealthTxt.Value = isEnable
            ? string.Create(CultureInfo.InvariantCulture, $"−{MathF.Round(damagePercent * health.Total)}")
            : health.Current.ToString(CultureInfo.InvariantCulture);
    }

    public void ShowNote(string text)
    {
        NoteTxt.Value = text;
        if (Transform is RectTransform { Parent: RectTransform window } area)
        {
            NoteTxt.KeepInWindow(window, area.AnchorMin.X, area.LocalScale.X);
        }
    }

    public void SetLevel(int level) => LevelTxt.Value = level.ToString(CultureInfo.InvariantCulture);

    public void SetAllegeance(bool isAlly)
    {
        Health.FillSprite = isAlly ? AllyFill : EnemyFill;
        AllyRim.SetActive(isAlly);
    }

    public void SetSelected(bool isSelected)
    {
        StatusContainer.SetActive(isSelected);
        DotContainer.SetActive(!isSelected);
    }

    public void SetActionsAvailable(bool canMove, bool canAttack)
    {
        MovementObjAvailable.SetActive(canMove);
        ActionObjAvailable.SetActive(canAttack);
    }

    public void ShowStatuses(IReadOnlyList<TextureId> icons)
    {
        foreach (var (index, image) in StatusIcons.Index())
        {
            image.Object.Parent?.SetActive(index < icons.Count);
            image.Sprite = index < icons.Count ? icons[index].Name : "";
        }

        foreach (var (index, dot) in StatusDots.Index())
        {
            dot.Object.SetActive(index < icons.Count);
        }

        MoreStatusesTxt.ShowUnlessEmpty(icons.Count > StatusIcons.Count ? $"+{icons.Count - StatusIcons.Count}" : "");
    }

    public bool IsSeenAt(Vector2 position) => Group is { Alpha: > 0 } && Transform is RectTransform area && area.Contains(position);

    public void LateUpdate()
    {
        if (Remainder.Value > Health.Value)
        {
            Remainder.Value = Math.Max(Health.Value, Remainder.Value - (drainSpeed * (float)Platform.Clock.FrameTime));
        }

        if (unit is not null && Transform is RectTransform area)
        {
            // A hero is on its tile before it comes through its portal, and still after its fall.
            Group?.Alpha = unit.Object.IsActive && Remainder.Value > 0 ? 1 : 0;
            area.AnchorMin = area.AnchorMax =
                Camera.WorldToViewportPoint(unit.Position + (Vector3.UnitY * anchorHeight) + (Camera.ProjectOnPlane() * displayOffset));
            KeepStatusesInWindow(area);
        }
    }

    /// <summary>Over the far row a column of them would reach beyond the window: it moves down so far.</summary>
    private void KeepStatusesInWindow(RectTransform area)
    {
        if (StatusContainer is { IsActive: true, Transform: RectTransform column } && area.Parent is RectTransform window)
        {
            var room = ((((1 - area.AnchorMin.Y) * window.Size.Y) - area.AnchoredPosition.Y) / area.LocalScale.Y) - (area.Size.Y / 2);
            column.AnchoredPosition = column.AnchoredPosition with { Y = MathF.Min(0, room - column.Size.Y) };
        }
    }
}
