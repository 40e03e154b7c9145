using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Shop.Offers;
using Fennow.Game.Meta.Shop.Shelves;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Shopping;

/// <summary>The shop of the running game, and what tests do there.</summary>
internal static class ShopDriver
{
    public const string Confirm = "dualConfirmButton";

    public static ShopScreenView Shelves => Screens.GetView<ShopScreenView>(EScreen.ShopScreen)!;

    /// <summary>That of the carousel's front.</summary>
    public static OfferVisualData? Banner => Shelves.Object.GetInChildren<OfferVisualData>();

    public static bool HasPrompt => Screens.HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: true);

    /// <summary>
    /// With the shipped offers. On the tests' first day only the Dusk Treasure runs, until the third is over; on the
    /// ninth the Dawn Bounty and the Royal Week run beside it.
    /// </summary>
    public static RunningServices WithOffers(int day = 1, string settings = "{}")
    {
        var services = new RunningServices(settings, hasOffers: true);
        services.Clock.Move(TimeSpan.FromDays(day - 1).TotalSeconds);
        return services;
    }

    /// <summary>Closes the offers that have popped up in the hub.</summary>
    /// <returns>Their names.</returns>
    public static List<string> DismissOffers(this RunningGame game)
    {
        List<string> names = [];
        for (game.Run(1); Screens.GetView<SpecialOfferPromptView>(EScreen.SpecialOfferPrompt) is { } prompt; game.Run(1))
        {
            names.Add(NameOf(prompt.Object.GetInChildren<OfferVisualData>()));
            game.Click("closeButton");
        }

        return names;
    }

    /// <summary>By way of another tab, so that the hub is built anew.</summary>
    public static void LeaveAndComeBack(this RunningGame game)
    {
        game.Click("Screens/NavigationAuxiliary/deck");
        game.Settle();
        game.Click("Screens/NavigationAuxiliary/battle");
        game.Settle();
    }

    public static void EnterShop(this RunningGame game)
    {
        game.DismissOffers();
        game.Click("Screens/NavigationAuxiliary/shop");
        game.Settle();
    }

    /// <summary>Scrolls to a slot, and opens its prompt.</summary>
    public static void Open(this RunningGame game, SceneObject shelf, int index)
    {
        var slot = (RectTransform)shelf.Children.Where(static child => child.IsActive).ElementAt(index).Transform;
        Shelves.ScrollControl.CenterOnItem(slot, useLerp: false);
        game.Run(0.2);
        game.ClickAt(slot.Bounds.Center);
        game.Settle();
    }

    public static bool IsInSight(SceneObject shelf) => Shelves.ScrollControl.Area.Contains(((RectTransform)shelf.Transform).Bounds.Center);

    public static int Purchases(this RunningGame game) => game.Proxy.Requests.Count(static request => request.Contains("/shop/purchase/"));

    public static string NameOf(OfferVisualData? banner) => banner?.Object.Find("nameTxt")?.Get<Text>()?.Value ?? "";
}
