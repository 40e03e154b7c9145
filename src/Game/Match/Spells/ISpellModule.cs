using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells;

/// <summary>Casts spells, and answers whether one may be cast and what it would hit. Both clients run every cast.</summary>
public interface ISpellModule : IBaseGameplayModule
{
    /// <summary>Tells the spell and its caster when a cast begins, after the caster's statuses have reacted.</summary>
    UEventHandler<SpellId, EntityId> SpellCast { get; }

    ISpellInfoSystem SpellInfoSystem { get; }

    /// <summary>Whether any cast runs, whoever started it.</summary>
    bool IsCasting { get; }

    /// <summary>Looks at statuses, the time of day and mana; not at actions, locks or living hirelings.</summary>
    EUserActionError CanCastSpell(SpellCostInfo spellCostInfo);

    /// <summary>Whom a cast on these tiles would hit without doing what it is cast for, and why. Whoever falls is left out.</summary>
    IReadOnlyDictionary<EntityId, EShortfall> FindShortfalls(SpellId spellId, int[] targetTiles, EntityId casterId);

    /// <summary>Why a cast would do for nobody what it is cast for, if so; it may hurt them all the same. A push or pull that moves nobody is no waste.</summary>
    /// <param name="targetTiles">Where it is aimed; left out, wherever the caster can aim it.</param>
    EShortfall FindWaste(SpellId spellId, EntityId casterId, int[]? targetTiles = null);

    /// <summary>Casts on aimed tiles; the spell's definition says who is hit.</summary>
    FrameTask Cast(SpellId spellId, int[] targetTiles, EntityId casterId);

    /// <summary>Casts on these very targets, and without the spell's sequence.</summary>
    FrameTask Cast(SpellId spellId, IReadOnlyList<SpellTarget> targets, EntityId casterId);

    /// <summary>Whom the caster could hit if it stood on <paramref name="origin"/>: one entry for each tile and piece.</summary>
    List<PathfindingTarget> GetAvailableTargetsFromTile(SpellId spellId, int origin, EntityId casterId, Predicate<EntityId> predicate);

    /// <summary>The action that a cast uses up.</summary>
    EPlayerActionType GetSpellActionCost(SpellId spellId);

    /// <summary>The tiles of a pattern around an origin, in the pattern's order. An invalid pattern is the origin alone.</summary>
    int[] GetSpellArea(GridPatternId spellPattern, bool needLineOfSight, int origin, EntityId casterId, EBoardOrientation orientation = EBoardOrientation.UP);

    /// <summary>The first wave of targets that a cast on these tiles would hit now.</summary>
    List<SpellTarget> GetSpellTargets(SpellId spellId, int[] targetTiles, EntityId casterId);

    /// <summary>What a cast on these tiles would take from each unit, the caster too if hits are thrown back; worked out as the hits themselves are.</summary>
    IReadOnlyDictionary<EntityId, int> ForeseeDamage(SpellId spellId, int[] targetTiles, EntityId casterId);

    /// <summary>Whether one unit would fall.</summary>
    bool WillKillUnit(SpellId spellId, int targetedTile, EntityId caster, EntityId target);
}
