using Fennow.Engine.Animation;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Objects;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>
/// The running offers at the top of the shop, one at a time; without any it takes no room. A swipe that begins on it,
/// a dot or an arrow key shows another.
/// </summary>
public sealed class OfferCarousel : Component, IUpdated
{
    private readonly SwipeUtil swipeUtil = new();
    private List<OfferVisualData> offers = [];
    private int currentOfferShowed;
    private bool hasSwipeBegunHere;

    public event Action<ShopOffer>? OfferClicked;

    /// <summary>One has run out, and has left.</summary>
    public event Action? OfferEnded;

    public required SceneObject OfferContainer { get; set; }

    public required Repeater OffersDotsContainer { get; set; }

    /// <summary>Has the states "FromLeft" and "FromRight".</summary>
    public required Animator Slide { get; set; }

    private OfferVisualData? Current => offers.ElementAtOrDefault(currentOfferShowed);

    /// <summary>A banner that is there already stays, and so does the choice of the one in front.</summary>
    public void Show(IReadOnlyList<ShopOffer> running)
    {
        var (front, old) = (Current, offers);
        offers = [];
        foreach (var offer in running)
        {
            var banner = old.Find(shown => shown.Offer?.Content == offer.Content) ?? AddContent(offer.Content);
            old.Remove(banner);
            offers.Add(banner);
            banner.Show(offer);
        }

        old.ForEach(static gone => gone.Object.Destroy());
        Object.SetActive(offers.Count > 0);
        ActivateDots(Math.Max(0, offers.FindIndex(banner => banner == front)));
    }

    /// <summary>Beyond either end it stays where it is.</summary>
    public void SwapOffers(int delta)
    {
        var next = currentOfferShowed + delta;
        if (delta == 0 || next < 0 || next >= offers.Count)
        {
            return;
        }

        var focus = Platform.Interface.Focus;
        var hadFocus = focus.Selected == Current?.PurchaseButton.Object;
        ActivateDots(next);
        Slide.SetTrigger(delta > 0 ? "FromRight" : "FromLeft");
        InterfaceSounds.Play(new SoundId("SFX_Button_Tab"));
        if (hadFocus)
        {
            focus.Select(Current?.PurchaseButton.Object);
        }
    }

    public void Update()
    {
        if (Platform.Input.Touches is [{ Phase: TouchPhase.Began } touch, ..])
        {
            hasSwipeBegunHere = Platform.Interface.Pointer.FindGraphic(touch.Position)?.Object.GetInParents<OfferCarousel>() == this;
        }

        if (offers.Exists(static banner => banner.Offer is { IsRunning: false }))
        {
            Show([.. offers.Select(static banner => banner.Offer).OfType<ShopOffer>().Where(static offer => offer.IsRunning)]);
            OfferEnded?.Invoke();
        }
    }

    protected override void OnCreated() => swipeUtil.Swipe += OnSwipe;

    protected override void OnEnabled() => swipeUtil.StartRoutine();

    protected override void OnDisabled() => swipeUtil.EndRoutine();

    private OfferVisualData AddContent(Template content)
    {
        var banner = content.Instantiate<OfferVisualData>(Platform, OfferContainer);
        banner.Clicked += () => OfferClicked?.Invoke(banner.Offer!);
        return banner;
    }

    private void ActivateDots(int shown)
    {
        currentOfferShowed = shown;
        OffersDotsContainer.Object.SetActive(offers.Count > 1);
        OffersDotsContainer.Show<OffersDot, int>(Enumerable.Range(0, offers.Count), (dot, index) =>
        {
            dot.SetToggle(index == shown);
            dot.Clicked = () => SwapOffers(index - shown);
        });
        foreach (var (index, banner) in offers.Index())
        {
            banner.Object.SetActive(index == shown);
        }
    }

    private void OnSwipe(SwipeUtil.SwipeDirection direction)
    {
        if (hasSwipeBegunHere && direction is SwipeUtil.SwipeDirection.Left or SwipeUtil.SwipeDirection.Right)
        {
            Platform.Log.Info($"On Swipe : {direction}");
            SwapOffers(direction == SwipeUtil.SwipeDirection.Left ? 1 : -1);
        }

        // A mouse rests between its steps, and each of them would count as another swipe.
        hasSwipeBegunHere = false;
    }
}
