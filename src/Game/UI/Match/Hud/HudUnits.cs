/*
 * Wires the portraits, the ability button and the hireling buttons once, in the constructor, and
 * redraws their state whenever Refresh is called. A click goes through HudPresses, which may delay
 * it, to one of the Press methods; these change the selection through the controller's Hud and let
 * Answer tell the player the result. Holding a button selects directly, and only while input is
 * enabled. A hireling is known by its index, which must mean the same place in the player's
 * Minions, the view's MinionButtons and its MinionActionPoint.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Status;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Match.Hud.Buttons;
using Fennow.Game.UI.Match.Hud.Displays;
using Fennow.Game.UI.Match.Hud.Tooltips;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>The units' part of the HUD's controller: the two portraits, the ability, the hirelings and their pips.</summary>
internal sealed class HudUnits
{
    private readonly IInGameAbilityModule abilities = GamePlayEngine.Module<IInGameAbilityModule>();
    private readonly HudScreenView view;
    private readonly PlayerOptions options;
    private readonly HudPresses presses;

    /// <summary>
    /// The view's button lists must be filled by now, as only the buttons found here are wired. The
    /// handlers are added and not removed, so a second instance on the same view would answer each
    /// click twice.
    /// </summary>
    public HudUnits(HudScreenView view, PlayerOptions options, HudPresses presses)
    {
        (this.view, this.options, this.presses) = (view, options, presses);
        SetUpPortrait(view.Player, view.PlayerHeroTooltip, options.Player);
        SetUpPortrait(view.Opponent, view.OpponentHeroTooltip, GamePlayEngine.Module<IPlayerModule>().GetRemotePlayerInfo());
        view.Player.Portrait.Held += HoldHero;
        SetUpAbility();
        // Counts the buttons, not the hirelings, so that SetUpHireling can also hide those left
        // over.
        for (var index = 0; index < view.MinionButtons.Count; index++)
        {
            SetUpHireling(index);
        }
    }

    private HumanController Controller => options.Controller;

    public void Refresh()
    {
        var hero = options.Hero;
        // A kept press shows as chosen too, so the player sees that it was taken although the
        // selection has not changed yet.
        view.Player.Portrait.ShowChosen(Controller.SelectedEntity == hero.Id || Controller.Hud.IsKept(view.Player.Portrait));
        view.AbilityButton.UpdateAbilityState(options.IsTurnOpen && options.AbilityRefusal == EUserActionError.None);
        view.AbilityButton.ShowChosen(IsAimed(options.AbilitySpell) || Controller.Hud.IsKept(view.AbilityButton));
        ShowPips(view.HeroActionPoint, hero);

        // Zip stops at the shortest list: with two hirelings and three buttons the third is not
        // touched, having been hidden at setup.
        foreach (var (summons, button, pips) in options.Player.Minions.Zip(view.MinionButtons, view.MinionActionPoint))
        {
            // Does not exist while the hireling is off the board. The button can then at most
            // offer the summoning, and the pips end.
            var hireling = options.HirelingOf(summons);
            button.SetMinionActive(
                canBeSummoned: options.IsTurnOpen && options.SummonRefusal(summons) == EUserActionError.None,
                canAct: options.IsTurnOpen && hireling.Exists && new UnitOrders(hireling).CanAct);
            button.ShowChosen(IsChosen(summons) || Controller.Hud.IsKept(button));
            ShowPips(pips, hireling);
        }
    }

    /// <summary>
    /// The validity check matters when there is no ability or no aim: two invalid ids could be
    /// equal and would show a button as chosen.
    /// </summary>
    private bool IsAimed(SpellId spellId) => spellId.IsValid && spellId == Controller.AimedSpell;

    /// <summary>
    /// A hireling counts as chosen in two ways: while its summoning is being aimed, or while its
    /// unit on the board is selected.
    /// </summary>
    private bool IsChosen(SpellId summons) => IsAimed(summons) || (options.HirelingOf(summons) is { Exists: true } unit && unit.Id == Controller.SelectedEntity);

    private void ShowPips(HudScreenActionPoints pips, Entity unit)
    {
        // Existence is tested before any orders are built from the unit. In the opponent's turn
        // the pips go, even if the unit could act.
        if (unit.Exists && view.IsPlayerTurn && new UnitOrders(unit) is { CanAct: true } orders)
        {
            pips.Show(orders, options.ActionInUse(unit));
        }
        else
        {
            pips.End();
        }
    }

    private void SetUpPortrait(HudScreenPlayer panel, HudScreenHeroTooltip tooltip, IPlayerInfo player)
    {
        var hero = GameEngine.Module<IHeroModule>().Config.GetHeroDefinitionForEntityDefitionId(player.HeroDefinitionId);
        panel.SetupPlayerData(player, hero?.PortraitLowRes ?? TextureId.Invalid);
        panel.Portrait.Click += () => presses.TakePress(panel.Portrait, () => PressPortrait(panel.Portrait, player.PlayerId));
        // The last argument is the tooltip's fill, run on showing and again by each
        // RefreshTooltip, so it follows the match while open.
        panel.Portrait.Inspected += () => view.ShowTooltip(tooltip, panel.Portrait, () => tooltip.SetupHeroData(player));
    }

    private void PressPortrait(HudButton portrait, PlayerId owner)
    {
        // The selection is read after the call: if something is selected then, the press chose it;
        // if nothing is, the press let go.
        Controller.Hud.SelectHero(owner);
        presses.Answer(portrait, isChoice: Controller.SelectedEntity.IsValid);
    }

    private void HoldHero()
    {
        // Holding only ever selects. A hero who is selected already is left alone.
        if (Controller.Hud.IsEnabled && Controller.SelectedEntity != options.Hero.Id)
        {
            Controller.Hud.SelectHero(options.Player.PlayerId);
        }
    }

    private void SetUpAbility()
    {
        var button = view.AbilityButton;
        // Without an active ability the button is hidden and gets no handlers, though Refresh goes
        // on writing its state.
        if (abilities.GetAbility(options.Player, ESpellActivationType.Active) is not { } ability)
        {
            button.Object.SetActive(false);
            return;
        }

        button.SetupAbilityData(ability);
        view.AbilityTooltip.SetupAbilityData(ability);
        button.Inspected += () => view.ShowTooltip(view.AbilityTooltip, button, () => view.AbilityTooltip.ShowWaste(options.WasteOf(options.AbilitySpell)));
        button.Click += () => presses.TakePress(button, PressAbility);
        // Given as a function because TakeDrop asks twice: before its click on the button, to see
        // whether one is needed, and after it, to see whether the board should be clicked.
        button.Dropped += () => presses.TakeDrop(button, isAimed: () => IsAimed(options.AbilitySpell));
        button.Held += () =>
        {
            // Choosing one that aims itself would use it.
            if (Controller.Hud.IsEnabled && !IsAimed(options.AbilitySpell) && !PlayerOptions.SpellOf(options.AbilitySpell).AutoCastOnSelf)
            {
                Controller.Hud.SelectAbility();
            }
        };
    }

    private void PressAbility()
    {
        // Must be read before SelectAbility, which changes the aim.
        var isChoice = !IsAimed(options.AbilitySpell);
        // The ability's own refusal goes first. Targets are asked about only when choosing, since
        // letting go needs none. Null means that nothing stands against it. All this is settled
        // before the selection, which may already use an ability that aims itself.
        var refusal = Refusals.OfAbility(options.AbilityRefusal) ?? (isChoice ? options.TargetRefusal(options.AbilitySpell) : null);
        Controller.Hud.SelectAbility(isChoice);
        // Whoever is held in place cannot leap either.
        presses.Answer(view.AbilityButton, isChoice, refusal, ("status", options.StatusAgainst(EStatusRestriction.NoAbilities) ?? options.StatusAgainst(EStatusRestriction.NoMove)));
    }

    private void SetUpHireling(int index)
    {
        var button = view.MinionButtons[index];
        // With two hirelings, the button at index 2 is hidden and gets no handlers.
        if (index >= options.Player.Minions.Count)
        {
            button.Object.SetActive(false);
            return;
        }

        // Read once, while Refresh pairs Minions with the buttons anew. The order of Minions
        // therefore has to stay the same, or a button would show one hireling and select another.
        var summons = new MatchCard(options.Player.Minions[index]);
        button.SetupMinionData(summons.Definition.RoundTexture, GameEngine.Module<IUIModule>().VisualConfig.GetRarityEntry(summons.Definition.Rarity));
        button.Click += () => presses.TakePress(button, () => PressHireling(index, summons.SpellId));
        button.Dropped += () => presses.TakeDrop(button, isAimed: () => IsChosen(summons.SpellId));
        // The unit is looked up at each fill, since the hireling may enter or leave the board
        // while the tooltip is open.
        button.Inspected += () =>
            view.ShowTooltip(view.MinionTooltip, button, () => view.MinionTooltip.SetupMinionData(summons, options.HirelingOf(summons.SpellId)));
        button.Held += () =>
        {
            if (Controller.Hud.IsEnabled && !IsChosen(summons.SpellId))
            {
                Controller.Hud.SelectMinion(index);
            }
        };
    }

    private void PressHireling(int index, SpellId summons)
    {
        var button = view.MinionButtons[index];
        // One that is on the board is let go by a second press, as on the board.
        var wasChosen = IsChosen(summons);
        // The argument asks about the aim only, the answer about either kind of choice. For a
        // hireling selected on the board, isSelected is true, yet wasChosen makes the answer a
        // letting go. For one being aimed, isSelected is false and the answer is the same.
        // wasChosen is therefore taken before this call.
        Controller.Hud.SelectMinion(index, isSelected: !IsAimed(summons));
        // The status is passed every time, but Answer uses it only along with a refusal.
        presses.Answer(button, isChoice: !wasChosen, Refusals.OfSummons(options.SummonRefusal(summons)), ("status", options.StatusAgainst(EStatusRestriction.NoSummonHireling)));
    }
}
