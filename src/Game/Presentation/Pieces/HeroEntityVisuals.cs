using Fennow.Engine.Objects;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>A root for Rodezuzu whose clips can switch the glow of the wand that is shown.</summary>
public sealed class RodezuzuEntityVisual : EntityVisual
{
    public void ShowFieryWandFX() => ShowWand(isFiery: true);

    public void ShowNormalWandFX() => ShowWand(isFiery: false);

    private void ShowWand(bool isFiery)
    {
        var parts = Object.GetInChildren<RodezuzuObjectsRef>();
        parts?.NormalWandFX?.SetActive(!isFiery);
        parts?.FieryWandFX?.SetActive(isFiery);
    }
}

/// <summary>A root for Zora that names the shield.</summary>
public sealed class ZoraEntityVisual : EntityVisual
{
    public SceneObject? CurrentShieldInstanced { get; set; }

    public SceneObject? ShieldPrefab { get; set; }
}

/// <summary>A root for ZirovoviRiroz that names the shield.</summary>
public sealed class ZirovoviRirozEntityVisual : EntityVisual
{
    public SceneObject? CurrentShieldInstanced { get; set; }

    public SceneObject? ShieldPrefab { get; set; }
}

/// <summary>A root for Vorira that names her wings, and who holds them and her hammer's trail.</summary>
public sealed class VoriraEntityVisual : EntityVisual
{
    public SceneObject? WingInstance { get; set; }

    public List<string> HammerTrailLocks { get; set; } = [];

    public bool HasGoggles { get; set; }

    public List<string> WingsSetter { get; set; } = [];

    public bool CurrentWingsDay { get; set; } = true;
}
