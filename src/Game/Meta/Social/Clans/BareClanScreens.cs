using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>The ground of the section, which all its screens bring along.</summary>
public sealed class ClanScreenView : ScreenView;

public sealed class ClanScreenController : ScreenController<ClanScreenView>;

/// <summary>The first tab while clans are locked, which they are for nobody.</summary>
public sealed class ClanLockedScreenView : ScreenView;

public sealed class ClanLockedScreenController : ScreenController<ClanLockedScreenView>;
