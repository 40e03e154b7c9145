/*
 * Tests a tile by the flags it carries or by the line to it from the caster. IsValid picks the
 * test by ValidationType and refuses an unknown kind; the static tests can also be called
 * directly. The two tests for a free tile list the flags they tolerate and leave the check to
 * HoldsOnly.
 */
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Targeting;

/// <summary>Which tiles a spell may be aimed at.</summary>
public sealed class TileValidation
{
    /// <summary>What lies on a tile without filling it.</summary>
    private const EGridFlag Flat = EGridFlag.Guard_Team0 | EGridFlag.Guard_Team1 | EGridFlag.Collectible | EGridFlag.Portal;

    public ETileValidation ValidationType { get; init; }

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    public static bool TileIsWithoutEnvironment(int tile) => !Grid.TileHasFlag(tile, EGridFlag.Environment);

    /// <summary>The enemy's traps do not count: a refusal would give them away.</summary>
    public static bool TileIsEmpty(int tile, EntityId casterId)
    {
        var owner = GamePlayEngine.Module<IEntityModule>().GetEntity(casterId).OwnerId;
        // The caster's own side's traps are not added, so they still make the tile count as
        // filled.
        return HoldsOnly(tile, Flat | Grid.GetTeamFlag(EGridFlag.Trap_Team0, EEntitySide.Enemy, owner));
    }

    /// <summary>
    /// A caster off the board has no tile to start from, so the pathfinder is not asked.
    /// </summary>
    public static bool DirectEmptyLine(int tile, EntityId casterId) =>
        Grid.IsOnBoard(casterId) && Grid.Pathfinder.IsDirectEmptyLine(Grid.GetEntityTile(casterId), tile, casterId);

    /// <summary>
    /// Tolerates traps of both teams, so it needs no caster to tell them apart.
    /// </summary>
    public static bool CanSummonMinion(int tile) => HoldsOnly(tile, Flat | EGridFlag.Trap_Team0 | EGridFlag.Trap_Team1);

    public bool IsValid(int tileToValidate, EntityId casterId) => ValidationType switch
    {
        ETileValidation.WithoutEnvironment => TileIsWithoutEnvironment(tileToValidate),
        ETileValidation.Empty => TileIsEmpty(tileToValidate, casterId),
        ETileValidation.DirectEmptyLine => DirectEmptyLine(tileToValidate, casterId),
        ETileValidation.CanSummonMinion => CanSummonMinion(tileToValidate),
        _ => false,
    };

    /// <summary>
    /// Works by exclusion: a flag outside the allowed ones fails the tile, so a new EGridFlag
    /// blocks until it is listed.
    /// </summary>
    private static bool HoldsOnly(int tile, EGridFlag allowed) => !Grid.TileHasFlag(tile, ~allowed);
}
