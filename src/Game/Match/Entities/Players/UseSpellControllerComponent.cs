using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Spells.Targeting.Modes;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>
/// Lets the player aim what the hero casts: a card, a summons or the ability. It hands the board's taps to the spell's way
/// of aiming and reports the outcome; it goes on until its owner deactivates it.
/// </summary>
public sealed class UseSpellControllerComponent(PlayerId playerId) : IDisposable
{
    private readonly IInputModule inputModule = GamePlayEngine.Module<IInputModule>();
    private BaseTargetingMode? targeting;

    public event Action<CastSpellResult>? Complete;

    public bool IsActive => targeting is not null;

    /// <summary>Does nothing while it is active. A spell that aims itself may be reported before this returns.</summary>
    public void Activate(SpellId spellId)
    {
        if (IsActive)
        {
            return;
        }

        var caster = GamePlayEngine.Module<IEntityModule>().GetPlayerHero(playerId).Id;
        var spell = GameEngine.Module<IDatabasesModule>().Spells[spellId];
        targeting = BaseTargetingMode.For(new Aim(
            spellId,
            spell,
            caster,
            OnTargetSelected: tiles => Complete?.Invoke(new CastSpellResult(caster, spellId, tiles)),
            OnSpellCanceled: () => Complete?.Invoke(CastSpellResult.Cancellation)));
        targeting.Init();
        inputModule.UnitPointerClick += OnUnitClicked;
        inputModule.TilePointerClick += OnTileClicked;
        inputModule.TileCursorMoved += OnTilePointed;
        inputModule.Choice = targeting;
        if (spell.AutoCastOnSelf)
        {
            targeting.OnEntityClicked(caster);
        }
    }

    public void Deactivate()
    {
        if (targeting is null)
        {
            return;
        }

        targeting.Reset();
        targeting = null;
        inputModule.UnitPointerClick -= OnUnitClicked;
        inputModule.TilePointerClick -= OnTileClicked;
        inputModule.TileCursorMoved -= OnTilePointed;
        inputModule.Choice = null;
    }

    public void Dispose() => Deactivate();

    private void OnUnitClicked(PointerEvent pointer, EntityInstance unit)
    {
        if (targeting?.RefusalOf(unit.Id) is { } reason)
        {
            UnitAlert.Show(unit.Id, reason);
        }

        targeting?.OnEntityClicked(unit.Id);
    }

    private void OnTileClicked(PointerEvent pointer, int tile)
    {
        if (targeting?.RefusalOf(tile) is { } reason)
        {
            UnitAlert.Show(tile, reason);
        }

        targeting?.OnTileClicked(tile);
    }

    private void OnTilePointed(int tile) => targeting?.OnTilePointed(tile);
}
