using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Processing;

/// <summary>The busy overlay.</summary>
public sealed class ProcessingModalView : ScreenView;
