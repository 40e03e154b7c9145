using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>Leads through one kind of action, click by click, for as long as the player follows.</summary>
public sealed class CompositeActionSuggestion : IDisposable
{
    private (AiBehaviorInfo Info, HumanController Controller, Action OnDone)? shown;
    private int stepIndex;

    public required EBehaviourType Behavior { get; init; }

    public bool ShouldNotPlayInTutorial { get; init; }

    public required IReadOnlyList<BaseActionSuggestionStep> Steps { get; init; }

    /// <summary>None once it is over: an event that is under way may still reach it then.</summary>
    private BaseActionSuggestionStep? CurrentStep => shown is null ? null : Steps.ElementAtOrDefault(stepIndex);

    /// <param name="onDone">The player has followed to the end, or has done something else. It is for the caller to dispose of it then.</param>
    public void Display(AiBehaviorInfo info, HumanController controller, Action onDone)
    {
        (shown, stepIndex) = ((info, controller, onDone), 0);
        GamePlayEngine.Module<IInputModule>().TilePointerClick.AddListener(OnTileSelected);
        controller.AbilitySelected += OnAbilitySelected;
        controller.SpellSelected += OnSpellCardSelected;
        controller.SummonSelected += OnSummonSelected;
        controller.UnitSelected += OnUnitSelected;
        DisplayCurrentStep();
    }

    public void Dispose()
    {
        if (shown is not var (_, controller, _))
        {
            return;
        }

        GamePlayEngine.Module<IInputModule>().TilePointerClick.RemoveListener(OnTileSelected);
        controller.AbilitySelected -= OnAbilitySelected;
        controller.SpellSelected -= OnSpellCardSelected;
        controller.SummonSelected -= OnSummonSelected;
        controller.UnitSelected -= OnUnitSelected;
        CurrentStep?.Dispose();
        shown = null;
    }

    private void Next()
    {
        CurrentStep?.Dispose();
        stepIndex++;
        DisplayCurrentStep();
    }

    private void ResetSteps() => shown?.OnDone();

    private void DisplayCurrentStep()
    {
        if (CurrentStep is { } step && shown is var (info, _, _))
        {
            step.DisplayStep(info, ResetSteps, Next);
        }
        else
        {
            shown?.OnDone();
        }
    }

    private void OnTileSelected(PointerEvent pointer, int tile) => CurrentStep?.OnTileSelected(tile);

    private void OnAbilitySelected() => CurrentStep?.OnAbilitySelected();

    private void OnSpellCardSelected(SpellId spell) => CurrentStep?.OnSpellCardSelected(spell);

    private void OnSummonSelected(SpellId spell) => CurrentStep?.OnSummonSelected(spell);

    private void OnUnitSelected(EntityId unit, EDisplayState state) => CurrentStep?.OnUnitSelected(unit, state);
}
