using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Result;

/// <summary>Who has won the match.</summary>
public sealed record ResultScreenControllerInfo(PlayerId Winner) : IScreenControllerInfo;
