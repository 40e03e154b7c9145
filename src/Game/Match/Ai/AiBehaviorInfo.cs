using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai;

/// <summary>An action that the bot has chosen.</summary>
/// <param name="TargetTile">Where the spell is aimed, or where the move is meant to end.</param>
/// <param name="SpellToCast">Of a move the attack for which it is made, if there is one.</param>
public sealed record AiBehaviorInfo(EBehaviourType BehaviourType, EntityId EntityId, int TargetTile, SpellId SpellToCast)
{
    public static AiBehaviorInfo EndTurn => new(EBehaviourType.EndTurn, EntityId.Invalid, Grid.OffBoard, SpellId.Invalid);

    /// <summary>Empty for all but a move.</summary>
    public TilePath Path { get; private init; } = TilePath.Empty;

    /// <summary>Nothing for a path that leads nowhere.</summary>
    public static AiBehaviorInfo? Move(EntityId entityId, TilePath path) =>
        path.Length < 2 ? null : new(EBehaviourType.Move, entityId, path.Tiles[^1], SpellId.Invalid) { Path = path };

    public override string ToString() => $"AiInfo : behaviourType::{BehaviourType} targetTile::{TargetTile} spellToCast::{SpellToCast}";
}
