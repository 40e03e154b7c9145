using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Shop.Offers;

/// <summary>A special offer or the week-long one, to look at and buy.</summary>
public sealed record SpecialOfferPromptControllerInfo(ShopOffer Offer) : IScreenControllerInfo;
