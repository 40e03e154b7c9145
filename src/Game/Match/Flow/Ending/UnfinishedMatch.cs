using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Match.Flow.Ending;

/// <summary>
/// The match that this program is in, written down on the machine. One that is still there at the next start was cut short by
/// a crash or a closed window; another one was left because its connection stayed away. No way leads back into either, so the
/// room hears that as soon as it can, and the player how the match has ended.
/// </summary>
internal static class UnfinishedMatch
{
    private const string FileName = "UnfinishedMatch.data";

    /// <summary>Longer than a room that does not hear of it keeps the place of a player who has given up.</summary>
    private const int MostQuestions = 20;

    /// <summary>A match is settled in a moment: when its room is gone and so many answers hold no result, there is none.</summary>
    private const int MostEmptyAnswers = 3;

    private static readonly WaitForSeconds betweenQuestions = new(1);

    private static ISaveHandle Saves => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    private static bool IsInMenus => !GamePlayEngine.IsEnabled && GameEngine.Module<IUIModule>() is var screens
        && (screens.IsViewRevealed(EScreen.MainHubScreen) || screens.IsViewRevealed(EScreen.CampaignMapViewScreen));

    public static void Remember(string room) => Saves.SaveTextFile(FileName, new Record { room = room });

    /// <summary>The player closes the game in the middle of a match, and has read that this loses it.</summary>
    public static void NoteAsGivenUp()
    {
        if (Saves.FileExists(FileName))
        {
            Saves.SaveTextFile(FileName, new Record { room = Saves.LoadTextFile<Record>(FileName).room, isGivenUp = true });
        }
    }

    public static void Forget() => Saves.DeleteFile(FileName);

    /// <summary>Does nothing when there is none.</summary>
    public static IEnumerator Close()
    {
        if (!Saves.FileExists(FileName))
        {
            yield break;
        }

        var battle = GamePlayEngine.Battle;
        while (!InternetConnection.HasInternetAccess())
        {
            yield return null;
        }

        var match = Saves.LoadTextFile<Record>(FileName);
        Forget();

        var outcome = Outcome.Unknown;
        yield return FindOutcome(match.room, found => outcome = found);

        // The player may still read why the match has ended.
        while (GamePlayEngine.IsEnabled && ReferenceEquals(battle, GamePlayEngine.Battle))
        {
            yield return null;
        }

        if (outcome is Outcome.Won or Outcome.Lost && !GamePlayEngine.IsEnabled)
        {
            // The login may have been too early for it.
            GamePlayEngine.Module<IGameResultModule>().ForceUpdateEndGameResult();
        }

        if (outcome == Outcome.CutOff || (outcome == Outcome.Lost && !match.isGivenUp))
        {
            yield return Tell(outcome, battle);
        }
    }

    /// <summary>Tells the room that the player does not come back, and asks the services until they have settled the match, or there is none.</summary>
    private static IEnumerator FindOutcome(string room, Action<Outcome> use)
    {
        bool? wasRoomThere = null;
        var (questions, emptyAnswers) = (0, 0);
        while (questions < MostQuestions && emptyAnswers < MostEmptyAnswers)
        {
            if (wasRoomThere is null)
            {
                yield return RealtimeClient.OfGame.GiveUpRoom(room, GameEngine.Module<IAccountModule>().AccessToken, answer => wasRoomThere = answer);
            }

            yield return betweenQuestions;
            var call = GameEngine.Module<INetworkModule>().SendRequest(WebServiceURL.GetLastEndOfGame.Fill(room));
            yield return call;
            if (call.Response?.endOfGamePlayerUpdate is { } result)
            {
                use(result.winner ? Outcome.Won : Outcome.Lost);
                yield break;
            }

            emptyAnswers += call.Success && wasRoomThere == false ? 1 : 0;

            // None counts while the host is away, which may take long.
            questions += InternetConnection.HasInternetAccess() ? 1 : 0;
        }

        use(emptyAnswers == MostEmptyAnswers ? Outcome.CutOff : Outcome.Unknown);
    }

    /// <summary>In the menus, and unless the player comes from the next match, who would take it for that one.</summary>
    private static IEnumerator Tell(Outcome outcome, Battle battle)
    {
        while (!IsInMenus)
        {
            yield return null;
        }

        if (!GamePlayEngine.GameIsOver || ReferenceEquals(battle, GamePlayEngine.Battle))
        {
            _ = outcome == Outcome.CutOff ? InfoPopup.ShowMatchCutOff() : InfoPopup.ShowMatchLost();
        }
    }

    private enum Outcome
    {
        /// <summary>The services have not answered in time.</summary>
        Unknown,

        /// <summary>The room is gone, and the match with it.</summary>
        CutOff,

        Won,
        Lost,
    }

    private sealed class Record
    {
        public string room = "";
        public bool isGivenUp;
    }
}
