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
using Fennow.Protocol.Backend.Progression;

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
    private const int PatientQuestions = 3;

    private static readonly WaitForSeconds betweenQuestions = new(1);

    private static ISaveHandle Saves => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    public static void Remember(string room) => Saves.SaveTextFile(FileName, new Record { room = room });

    public static void Forget() => Saves.DeleteFile(FileName);

    /// <summary>Does nothing when there is none.</summary>
    /// <param name="isJustLeft">
    /// The player is on the way from the match to the hub. Unless the services tell soon how it has ended, they read at least
    /// that there was no way back.
    /// </param>
    public static IEnumerator Close(bool isJustLeft = false)
    {
        if (!Saves.FileExists(FileName))
        {
            GiveReason();
            yield break;
        }

        while (!InternetConnection.HasInternetAccess())
        {
            GiveReason();
            yield return null;
        }

        var room = Saves.LoadTextFile<Record>(FileName).room;
        Forget();
        RealtimeClient.OfGame.GiveUpRoom(room, GameEngine.Module<IAccountModule>().AccessToken);

        // The services settle a match when its room has ended, which takes a moment.
        EndOfGamePlayerUpdate? result = null;
        for (var question = 0; result is null && question < MostQuestions; question++)
        {
            if (question == PatientQuestions)
            {
                GiveReason();
            }

            yield return betweenQuestions;
            var call = GameEngine.Module<INetworkModule>().SendRequest(WebServiceURL.GetLastEndOfGame.Fill(room));
            yield return call;
            result = call.Response?.endOfGamePlayerUpdate;
        }

        if (result is not null && !GamePlayEngine.IsEnabled)
        {
            // The login may have been too early for it.
            GamePlayEngine.Module<IGameResultModule>().ForceUpdateEndGameResult();
        }

        if (result is { winner: false })
        {
            while (!GameEngine.Module<IUIModule>().IsViewRevealed(EScreen.MainHubScreen))
            {
                yield return null;
            }

            InfoPopup.ShowMatchLost();
        }

        void GiveReason()
        {
            if (isJustLeft)
            {
                isJustLeft = false;
                InfoPopup.ShowReconnectingFail(static () => { });
            }
        }
    }

    private sealed class Record
    {
        public string room = "";
    }
}
