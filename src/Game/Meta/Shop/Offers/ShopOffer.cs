using Fennow.Engine.Templates;
using Fennow.Game.Backend;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>A bundle that is on sale for a while, with all that it takes to show it.</summary>
/// <param name="Content">Its banner, an <see cref="OfferVisualData"/>.</param>
/// <param name="End">In milliseconds since 1970.</param>
/// <param name="Time">That of the answer which told of it.</param>
public sealed record ShopOffer(ShopBundleDto Bundle, Template Content, long End, ServerTime Time)
{
    /// <summary>None for the week-long offer.</summary>
    public OfferDto? Special { get; init; }

    /// <summary>As far as the services keep track of it.</summary>
    public bool IsViewed => Special is not { viewed: false };

    public bool IsRunning => Time.Milliseconds < End;

    public TimeSpan TimeLeft => TimeSpan.FromMilliseconds(Math.Max(0, End - Time.Milliseconds));
}
