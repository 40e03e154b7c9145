using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Result;

/// <summary>Who has won the match. Not built yet: the screen that takes it.</summary>
public sealed record ResultScreenControllerInfo(PlayerId Winner) : IScreenControllerInfo;
