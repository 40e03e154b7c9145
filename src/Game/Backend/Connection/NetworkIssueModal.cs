using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Backend.Connection;

/// <summary>Tells that the connection is down, until whoever showed it closes it.</summary>
public sealed class NetworkIssueModalController : ScreenController<NetworkIssueModalView>;

/// <summary>All of it stands in its markup.</summary>
public sealed class NetworkIssueModalView : ScreenView;
