using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Names the parts of a hero's look for its clips and effects. The rules read none of them.</summary>
public class CharacterObjectsRef : Component
{
    public SceneObject? EffectContainer { get; set; }

    public SceneObject? FxHitPosition { get; set; }

    public List<Renderer> Renderers { get; set; } = [];
}

/// <summary>With the muzzles of his pistols, and his grenade.</summary>
public sealed class VeredaroObjectsRef : CharacterObjectsRef
{
    public SceneObject? LeftPistolHole { get; set; }

    public SceneObject? RightPistolHole { get; set; }

    public SceneObject? NightPistolHole { get; set; }

    public SceneObject? Grenade { get; set; }
}

/// <summary>With the wand and its two glows.</summary>
public sealed class RodezuzuObjectsRef : CharacterObjectsRef
{
    public SceneObject? WandTip { get; set; }

    public SceneObject? NormalWandFX { get; set; }

    public SceneObject? FieryWandFX { get; set; }
}
