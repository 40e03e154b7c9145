/*
 * Keeps the presets as the services sent them, and copies the current one into the hero, deck and
 * hireling modules, from which the screens read. An edit writes into the current preset, marks it
 * in changed and calls SavePresets, which moves the marked ones into unsent and makes sure that
 * SendInTurn is running. That single coroutine sends the selection and the presets until nothing
 * is left. LoadPresets starts all of this afresh with a new list, so it also resets the marks, the
 * decks and the skins that the heroes wear.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Services.Analytics.Events.AnalyticDeckEventEvent;

namespace Fennow.Game.Meta.Collection.Loadouts;

/// <summary>Holds the player's presets, equips the current one in the hero, deck and hireling modules, and saves changes.</summary>
public sealed class PresetModule : BackendModule, IPresetModule, IAccountRelativeModule
{
    /// <summary>
    /// The two slots are the places in a preset's selectedSkills, so the order in which that array
    /// is built matters.
    /// </summary>
    private const int ActiveSlot = 0;
    private const int PassiveSlot = 1;

    /// <summary>Another preset is current, or it has changed. A swap in its deck raises <see cref="DeckModule.updateDeck"/>.</summary>
    public static readonly PerGameEvent<Action> changePreset = new();

    /// <summary>A preset never leaves it: one that is changed back has to be saved again as well.</summary>
    private readonly HashSet<PresetDto> changed = [];
    /// <summary>
    /// What the next request will carry. It is emptied when that request is built, whatever becomes
    /// of it; a changed preset whose save failed is still in changed, and the next save puts it
    /// back here.
    /// </summary>
    private readonly HashSet<PresetDto> unsent = [];

    private PresetDto[] presets = [];
    private bool isSelectionUnsent;
    /// <summary>
    /// The last selection request failed. This alone starts nothing: SavePresets turns it into an
    /// unsent selection.
    /// </summary>
    private bool isSelectionLost;
    private FrameTask? sending;

    public PresetModule()
    {
        AddDepedency<IDeckModule>();
        AddDepedency<IHeroModule>();
        AddDepedency<IHirelingModule>();
        AddDepedency<IDatabasesModule>();
        AddDepedency<IProgressionModule>();
        AddDepedency<ICardModule>();
    }

    public override string Id => nameof(IPresetModule);

    public int CurrentPreset { get; private set; }

    public HeroData CurrentHero
    {
        get => Heroes.EquippedHero;
        set
        {
            // The menus go on showing the hero in these skins, and so must the match.
            var hero = value.HeroDefinition;
            // The preset holds the services' numbers, while the definitions hold the game's own
            // ids, so hero and skins are converted here.
            Current.heroId = hero.HeroId.Number();
            Current.daySkinId = Databases.Skins[hero.CurrentEquippedDaySkin].SkinJavaId;
            Current.nightSkinId = Databases.Skins[hero.CurrentEquippedNightSkin].SkinJavaId;
            Current.selectedSkills = [hero.DefaultActiveAbility, hero.DefaultPassiveAbility];
            // Before the announcement, since listeners that ask for CurrentHero get what the hero
            // module has equipped.
            Heroes.EquipHero(hero.HeroId);
            AnnounceAndSave();
        }
    }

    public IReadOnlyList<CardDefinition> CurrentHirelings => Hirelings.GetEquippedHireling;

    public DeckData CurrentDeck => Decks.CurrentUsingDeck;

    /// <summary>
    /// The very object that a save sends: whatever is written into it goes out with the next
    /// request.
    /// </summary>
    private PresetDto Current => presets[CurrentPreset];

    private static IHeroModule Heroes => GameEngine.Module<IHeroModule>();

    private static IDeckModule Decks => GameEngine.Module<IDeckModule>();

    private static IHirelingModule Hirelings => GameEngine.Module<IHirelingModule>();

    private static IDatabasesModule Databases => GameEngine.Module<IDatabasesModule>();

    public AbilityDefinition CurrentActiveAbility() => AbilityIn(ActiveSlot);

    public AbilityDefinition CurrentPassiveAbility() => AbilityIn(PassiveSlot);

    public void ApplyPreset(int index)
    {
        // Past the end, everything stays equipped as it was. LoadPresets comes here with 0 when
        // the player has no presets.
        if (index >= presets.Length)
        {
            return;
        }

        // Set first, because the steps below read the preset through Current.
        CurrentPreset = index;
        EquipHeroAndSkins();
        var cards = GameEngine.Module<ICardModule>();
        Hirelings.EquipHireling(0, cards[BackendNumbers.Card(HirelingIn(0).cardId)]);
        Hirelings.EquipHireling(1, cards[BackendNumbers.Card(HirelingIn(1).cardId)]);
        Decks.UseDeck(index);
    }

    public void SelectPreset(int presetIndex)
    {
        ApplyPreset(presetIndex);

        // No change to save: the selection has its own request.
        Array.ForEach(presets, preset => preset.selected = preset == Current);
        changePreset.Listeners?.Invoke();
        isSelectionUnsent = true;
        Send();
    }

    public void UpdateHirelings(int index, CardDefinition card)
    {
        TrackTutorialStep();
        Analytics.TrackEvent(new AnalyticDeckEventEvent(EDeckEvent.HirelingEquip, card.CardName));
        // Logged before the swap, while CurrentHirelings still holds the card that is being
        // replaced.
        GameEngine.Platform.Log.Info($"Replace {CardModule.CardName(CurrentHirelings[index].CardId)} by {CardModule.CardName(card.CardId)} at index: {index}\n");
        Hirelings.EquipHireling(index, card);
        // The hireling module serves the screens, the preset is what gets saved; both need the new
        // card.
        HirelingIn(index).cardId = card.CardId.Number();
        AnnounceAndSave();
    }

    public void UpdateDeck()
    {
        TrackTutorialStep();
        foreach (var (place, card) in CurrentDeck.CardIds.Index())
        {
            // The deck was filled from these cards in the same order, so a place means the same
            // card in both. Only the id is overwritten; the card's other members stay.
            Current.cards[place].cardId = card.Number();
        }

        changed.Add(Current);
        SavePresets(forced: false);
    }

    public void UpdateActiveAbility(AbilityDefinition ability) => Equip(ability, ActiveSlot);

    public void UpdatePassiveAbility(AbilityDefinition ability) => Equip(ability, PassiveSlot);

    public void UpdateSkin(EClockCycle clockCycle, SkinId skinId)
    {
        var number = IdMapping.GetBackendSkinIdBySkinId(skinId);
        if (clockCycle == EClockCycle.Day)
        {
            Current.daySkinId = number;
        }
        else
        {
            Current.nightSkinId = number;
        }

        // Carries the new number back into the hero's definition, where the menus look for the
        // skin.
        EquipHeroAndSkins();
        AnnounceAndSave();
    }

    public FrameTask? SavePresets(bool forced)
    {
        if (!forced && changed.Count == 0 && !isSelectionLost)
        {
            return null;
        }

        // The services go by their own selection in a match, so one that has not reached them is repeated.
        isSelectionUnsent |= isSelectionLost;
        // Takes all that has changed since loading, not just the latest edit: if saving preset 0
        // failed and preset 2 is edited now, the request carries both.
        unsent.UnionWith(forced ? presets : changed);
        return Send();
    }

    public FrameTask? SaveForMatch() =>
        InternetConnection.IsHostSilent() ? null : SavePresets(forced: true);

    public FrameTask GetPresets() => StartCoroutine(LoadPresets());

    public FrameTask ReloadAccountData() => GetPresets();

    protected override IEnumerator Initialize_Internal() => LoadPresets();

    /// <summary>
    /// Only reports. Whoever wants to try again looks at the call's Success afterwards, as
    /// SendSelection does.
    /// </summary>
    private static IEnumerator ReportFailure<T>(IServerCall<T> call, EServerError error)
        where T : class
    {
        yield return call;
        if (!call.Success)
        {
            GameEngine.Platform.Log.Error($"PresetModule got no {typeof(T).Name} --> Error: {call.Error}");
            InfoPopup.ShowServerErrorHandlingMessage(error);
        }
    }

    /// <summary>The task ends when nothing is left to send.</summary>
    private FrameTask Send() => sending = sending is { IsOver: false } ? sending : StartCoroutine(SendInTurn());

    /// <summary>One request at a time, or an older one could arrive last. What changes meanwhile goes with the next.</summary>
    private IEnumerator SendInTurn()
    {
        // Checked again after each request, so a change made during the last one is still sent by
        // this run, and Send need not start another.
        while (isSelectionUnsent || unsent.Count > 0)
        {
            yield return isSelectionUnsent ? SendSelection() : SendPresets();
        }
    }

    private IEnumerator SendSelection()
    {
        // Cleared before the request and not after it, so that a selection made while it is under
        // way sets it again and gets its own request.
        isSelectionUnsent = false;
        // The services count presets from 1: the current preset 0 is sent as 1. The number is read
        // only now, so of several selections made while another request ran, just the latest is
        // sent.
        var call = Network.SendChange(WebServiceURL.SelectPreset.Fill(CurrentPreset + 1));
        yield return ReportFailure(call, EServerError.SelectPresetError);
        // Not put back into isSelectionUnsent, or SendInTurn would repeat a failing request
        // without end.
        isSelectionLost = !call.Success;
    }

    private IEnumerator SendPresets()
    {
        // FindAll builds its array at once, which it must, as unsent is emptied on the next line.
        // A preset edited after that goes into unsent again and is sent by another request.
        var request = new SaveUserPresetsRequest { presets = Array.FindAll(presets, unsent.Contains) };
        unsent.Clear();
        return ReportFailure(Network.SendChange(WebServiceURL.SavePresets.With(request)), EServerError.SavePresetError);
    }

    private IEnumerator LoadPresets() => Load(WebServiceURL.PresetFull, answer =>
    {
        presets = answer.presets;
        // The marks belong to the list that has just been replaced, and changes to it are given
        // up. Left in place, they would make the next save send something although nothing new has
        // changed.
        changed.Clear();
        unsent.Clear();
        isSelectionUnsent = isSelectionLost = false;
        // Makes the decks that the loop fills and that ApplyPreset then puts to use, so it comes
        // before both.
        Decks.SetTotalDecks(presets.Length);
        foreach (var (index, preset) in presets.Index())
        {
            Decks.FillCardsInDeck(index, preset.cards);
        }

        // Another player of this machine may not own what the heroes have worn.
        foreach (var hero in Heroes.Heroes.Values)
        {
            // Invalid makes the definition fall back on its default skin. This has to happen
            // before ApplyPreset, which dresses the current hero from the preset.
            hero.HeroDefinition.CurrentEquippedDaySkin = hero.HeroDefinition.CurrentEquippedNightSkin = SkinId.Invalid;
        }

        // The first one when none is selected: the player always has a hero.
        ApplyPreset(Math.Max(0, Array.FindLastIndex(presets, preset => preset.selected)));
        GameEngine.Platform.Log.Info($"GetUserPresetsResponse:\n{DebugText.List(presets)}\n");
        changePreset.Listeners?.Invoke();
    });

    private void EquipHeroAndSkins()
    {
        // Has to come first: CurrentHero is whoever the hero module has equipped, and the skins
        // would otherwise go to the previous hero.
        Heroes.EquipHero(BackendNumbers.Hero(Current.heroId));
        CurrentHero.HeroDefinition.CurrentEquippedDaySkin = Databases.Skins[Current.daySkinId].Id;
        CurrentHero.HeroDefinition.CurrentEquippedNightSkin = Databases.Skins[Current.nightSkinId].Id;
    }

    /// <summary>
    /// The stored places count from 1 and the list from 0: a stored 2 takes the entry at index 1.
    /// </summary>
    private AbilityDefinition AbilityIn(int slot) =>
        Databases.Abilities.GetAbilitiesforHero(CurrentHero.HeroDefinition.EntityDefinitionId)[Current.selectedSkills[slot] - 1].Ability;

    /// <summary>
    /// A preset without this hireling throws here with its number and slot. The caller gets the
    /// preset's own object, so UpdateHirelings can write into it.
    /// </summary>
    private UserCardDto HirelingIn(int slot) => (slot == 0 ? Current.hireling1 : Current.hireling2)
        ?? throw new InvalidOperationException($"Preset {CurrentPreset} has no hireling in slot {slot}.");

    private void Equip(AbilityDefinition ability, int slot)
    {
        Analytics.TrackEvent(new AnalyticDeckEventEvent(EDeckEvent.AbilityEquip, ability.AbilityName));
        // AbilityIn reads this number back as a place from 1 in the hero's list, so Order has to
        // be that place.
        Current.selectedSkills[slot] = ability.Order;
        AnnounceAndSave();
    }

    private void AnnounceAndSave()
    {
        // Marked before the save, which returns without sending when nothing is marked. The
        // screens are told first and do not wait for the services.
        changed.Add(Current);
        changePreset.Listeners?.Invoke();
        SavePresets(forced: false);
    }

    private void TrackTutorialStep()
    {
        if (GameEngine.Module<IGuide>().AreHintsEnabled)
        {
            Analytics.TrackEvent(new AnalyticTutorialEvent(AnalyticTutorialEvent.ETutorialStepAnalytic.EquipNewSpell));
        }
    }
}
