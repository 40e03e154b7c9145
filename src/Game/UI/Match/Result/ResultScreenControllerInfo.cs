using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.UI.Match.Result;

/// <summary>Who has won the match, and how it ended.</summary>
public sealed record ResultScreenControllerInfo(PlayerId Winner, EEndGameCondition Condition) : IScreenControllerInfo;
