using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>On a banner's button: while that has the focus, the left and the right arrow turn the carousel around it.</summary>
public sealed class OfferKeys : Component, IKeyHandler
{
    public bool TakeKey(KeyPressed key)
    {
        if (key.Key is not (Key.Left or Key.Right) || Object.GetInParents<OfferCarousel>() is not { } carousel)
        {
            return false;
        }

        carousel.SwapOffers(key.Key == Key.Left ? -1 : 1);
        return true;
    }
}
