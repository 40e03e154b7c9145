using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Loadouts;

/// <summary>
/// What the player takes into a match. Each change goes into the current preset and is saved at once; when that fails the
/// player is told, and the change stays for the next save.
/// </summary>
public interface IPresetModule : IBaseModule
{
    /// <summary>From 0.</summary>
    int CurrentPreset { get; }

    /// <summary>Another hero begins with their default abilities, in the skins that the menus show on them.</summary>
    HeroData CurrentHero { get; set; }

    IReadOnlyList<CardDefinition> CurrentHirelings { get; }

    DeckData CurrentDeck { get; }

    AbilityDefinition CurrentActiveAbility();

    AbilityDefinition CurrentPassiveAbility();

    /// <summary>Equips what the preset holds, without telling anybody.</summary>
    void ApplyPreset(int index);

    /// <summary>Equips what the preset holds, and tells the screens and the services.</summary>
    void SelectPreset(int presetIndex);

    /// <param name="index">0 or 1.</param>
    void UpdateHirelings(int index, CardDefinition card);

    /// <summary>Takes over what <see cref="IDeckModule.UpdateCardInDeck"/> has changed.</summary>
    void UpdateDeck();

    void UpdateActiveAbility(AbilityDefinition ability);

    void UpdatePassiveAbility(AbilityDefinition ability);

    void UpdateSkin(EClockCycle clockCycle, SkinId skinId);

    /// <summary>
    /// Sends the presets that have ever changed since they were loaded; no task when there are none. The task also waits
    /// for earlier saves and selections.
    /// </summary>
    /// <param name="forced">Sends all of them.</param>
    FrameTask? SavePresets(bool forced);

    /// <summary>
    /// Before a match, which goes by what the services hold: sends every preset, and waits for all that is under way. Does
    /// nothing while the host is silent.
    /// </summary>
    FrameTask? SaveForMatch();

    FrameTask GetPresets();
}
