using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.DeckBuilding;

// The simplified forms only tell: they are for what the player does not own, and for what other players have.

/// <summary>The time of day by which the heroes are shown first.</summary>
public sealed record DeckBuildingHeroScreenControllerInfo(EClockCycle ClockCycle = EClockCycle.Day) : IScreenControllerInfo;

/// <summary>The hero to tell of, and the level of its numbers; 0 stands for the first.</summary>
public sealed record DeckBuildingHeroLorePromptControllerInfo(HeroId HeroId, int HeroLevel, bool DisplaySimplifiedInformation = false)
    : IScreenControllerInfo;

/// <summary>The skin to show first; without one, that which the hero wears by day.</summary>
public sealed record DeckBuildingHeroSkinsPromptControllerInfo(SkinId ActiveSkinId) : IScreenControllerInfo;

/// <summary>The spell to show in full.</summary>
/// <param name="SpellDef">Its level, where that is not the player's own.</param>
public sealed record DeckBuildingSpellDetailsPromptControllerInfo(
    CardDefinition Spell, SpellDefinition? SpellDef = null, bool DisplaySimplifiedInformation = false) : IScreenControllerInfo;

/// <summary>The hireling to show in full.</summary>
/// <param name="SpellDef">Its level, where that is not the player's own.</param>
public sealed record DeckBuildingHirelingDetailsPromptControllerInfo(
    CardDefinition Hireling, SpellDefinition? SpellDef = null, bool DisplaySimplifiedInformation = false) : IScreenControllerInfo;

/// <summary>The spell to bring into the deck.</summary>
public sealed record DeckBuildingSpellSwapPromptControllerInfo(CardDefinition SwapSpell) : IScreenControllerInfo;

/// <summary>The hireling to bring into the preset.</summary>
public sealed record DeckBuildingHirelingSwapPromptControllerInfo(CardDefinition SwapHireling) : IScreenControllerInfo;

/// <summary>The ability to show in full.</summary>
public sealed record DeckBuildingAbilityDetailsPromptControllerInfo(AbilityDefinition Ability, bool DisplaySimplifiedInformation = false)
    : IScreenControllerInfo;
