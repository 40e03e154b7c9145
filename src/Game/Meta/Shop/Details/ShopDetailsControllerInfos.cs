using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Meta.Shop.Shelves;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>A daily deal to look at and buy.</summary>
/// <param name="Id">The backend number of its card.</param>
public sealed record ShopCardDetailsPromptControllerInfo(long Id) : IScreenControllerInfo;

/// <summary>A gold pack to look at and buy.</summary>
public sealed record ShopCoinsDetailsPromptControllerInfo(ShopScreenCoinSlotVisualData CoinVisualData) : IScreenControllerInfo;

/// <summary>A skin to look at and buy.</summary>
public sealed record ShopSkinDetailsPromptControllerInfo(ShopScreenSkinSlotVisualData SkinVisualData) : IScreenControllerInfo;

/// <summary>A chest to look at.</summary>
/// <param name="Bundle">What sells it; none for a chest that is earned, such as the clan's.</param>
public sealed record ShopDuzevaBoxDetailsPromptControllerInfo(ChestPreviewVisualData DuzevaBoxData, ShopBundleDto? Bundle = null) : IScreenControllerInfo;
