/*
 * Turns the rules' refusal codes into text terms, with one switch each for cards, summonses and
 * the ability, because the same code needs other words for each. A code without an arm gives null,
 * and so does None, so callers must be ready to say nothing.
 */
using Fennow.Game.Match.Spells;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>The terms that tell why a press was refused; none where nothing is to be said.</summary>
internal static class Refusals
{
    /// <summary>
    /// These two are no answer to a refusal code; PlayerOptions.TargetRefusal picks NoTargetInRange
    /// when ignoring line of sight finds no target either.
    /// </summary>
    public const string NotYourTurn = "Screens/HudScreen/txtAlert_NotYourTurn";
    public const string NoTargetInRange = "Screens/HudScreen/txAbilityAlert_NoTargetInRange";

    public static string? OfCard(EUserActionError error) => error switch
    {
        EUserActionError.StatusPrevent => "Screens/HudScreen/txtSpellAlert_ElementalRestriction",
        EUserActionError.NotEnoughtMana => "Screens/HudScreen/txtSpellAlert_NotEnoughMana",
        EUserActionError.NightOnly => "Screens/HudScreen/txtSpellAlert_OnlyVivarIrads",
        EUserActionError.SunpopOnly => "Screens/HudScreen/txtSpellAlert_OnlyVovavov",
        EUserActionError.CardLocked => "Screens/HudScreen/txtSpellAlert_CardLocked",
        _ => null,
    };

    /// <summary>
    /// Lack of mana has no arm here, so it gives null, while OfCard has a term for it.
    /// </summary>
    public static string? OfSummons(EUserActionError error) => error switch
    {
        EUserActionError.NoCombatAction => "Screens/HudScreen/txtMinionAlert_NoCombatAction",
        EUserActionError.StatusPrevent => "Screens/HudScreen/txtMinionAlert_HirelingRestriction",
        _ => null,
    };

    public static string? OfAbility(EUserActionError error) => error switch
    {
        EUserActionError.NoCombatAction => "Screens/HudScreen/txtAbilityAlert_NoCombatAction",
        EUserActionError.StatusPrevent => "Screens/HudScreen/txtAbilitAlert_AbilitiesRestriction",
        EUserActionError.NightOnly => "Screens/HudScreen/txtAbilitAlert_OnlyVivarIrads",
        EUserActionError.SunpopOnly => "Screens/HudScreen/txtAbilitAlert_OnlyVovavov",
        _ => null,
    };
}
