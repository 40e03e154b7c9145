/*
 * Passes clicks on to the controller together with the chest they concern, and shows or hides the
 * claim buttons as it is told. It decides nothing itself; a click without a subscriber has no
 * effect.
 */
using Fennow.Engine.Objects;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Chests.Gems;

/// <summary>The eclipse chest above those of sun and moon, each of which has its row of gems.</summary>
public sealed class EclipseChestPromptView : ScreenView
{
    public event Action<ChestSubtype>? InfoButtonClicked;

    public event Action<ChestSubtype>? ClaimButtonClicked;

    public required GemRow DayOrbs { get; set; }

    public required GemRow NightOrbs { get; set; }

    public required SceneObject DayClaimButton { get; set; }

    public required SceneObject NightClaimButton { get; set; }

    public required SceneObject EclipseClaimButton { get; set; }

    /// <summary>
    /// Three booleans in a row are easily swapped unnoticed: the controller passes them for
    /// VOVAVOV, VIVARIRAD and ECLIPSE, in that order.
    /// </summary>
    public void EnableClaimButtons(bool dayChestClaimEnable, bool nightChestClaimEnable, bool eclipseChestClaimEnable)
    {
        DayClaimButton.SetActive(dayChestClaimEnable);
        NightClaimButton.SetActive(nightChestClaimEnable);
        EclipseClaimButton.SetActive(eclipseChestClaimEnable);
    }

    public void OnInfoButtonClick(ChestSubtype chest) => InfoButtonClicked?.Invoke(chest);

    public void OnClaimButtonClick(ChestSubtype chest) => ClaimButtonClicked?.Invoke(chest);
}
