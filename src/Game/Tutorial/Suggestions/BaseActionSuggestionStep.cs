/*
 * Shows one pointer and turns the player's next selection into a callback, onNext if it was
 * expected and onReset if not. CompositeActionSuggestion calls DisplayStep, passes selections on
 * to the On methods and disposes of the step before it shows the next. Derived steps supply Point
 * and override the handler of the selection they wait for.
 */
using System.Text.Json.Serialization;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>Points at one thing to click. Whatever it does not expect ends the whole suggestion.</summary>
[JsonDerivedType(typeof(SelectUnitActionStep), "SelectUnit")]
[JsonDerivedType(typeof(ConfirmTileActionStep), "ConfirmTile")]
[JsonDerivedType(typeof(SelectAbilityActionStep), "SelectAbility")]
[JsonDerivedType(typeof(SelectSpellCardActionStep), "SelectSpellCard")]
[JsonDerivedType(typeof(SelectSummonActionStep), "SelectSummon")]
public abstract class BaseActionSuggestionStep : IDisposable
{
    private Action? onReset;
    private Action? onNext;
    private IDisposable? pointer;

    protected AiBehaviorInfo Info { get; private set; } = AiBehaviorInfo.EndTurn;

    public void DisplayStep(AiBehaviorInfo info, Action onReset, Action onNext)
    {
        (Info, this.onReset, this.onNext) = (info, onReset, onNext);
        // Info and both callbacks are set by now, since Point may read Info. A null pointer moves
        // on to the next step within this same call.
        pointer = Point();
        if (pointer is null)
        {
            onNext();
        }
    }

    public virtual void OnAbilitySelected() => GoOn(isExpected: false);

    public virtual void OnSpellCardSelected(SpellId spell) => GoOn(isExpected: false);

    public virtual void OnSummonSelected(SpellId spell) => GoOn(isExpected: false);

    public virtual void OnTileSelected(int tile) => GoOn(isExpected: false);

    public virtual void OnUnitSelected(EntityId unit, EDisplayState state) => GoOn(isExpected: false);

    /// <summary>
    /// Removes the pointer only; DisplayStep can be called again later and sets everything anew.
    /// </summary>
    public void Dispose()
    {
        pointer?.Dispose();
        pointer = null;
        GC.SuppressFinalize(this);
    }

    /// <returns>What points; nothing when the player has done it already.</returns>
    protected abstract IDisposable? Point();

    protected void GoOn(bool isExpected) => (isExpected ? onNext : onReset)?.Invoke();
}
