using System.Collections;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Shop.Paying;

/// <summary>
/// The one way to pay: asks the price or says what is missing, covers the screens, pays, and hands on the answer
/// or shows the refusal. What is free is sent without a question.
/// <code>
/// new Payment&lt;LevelCardDto&gt;(Price.Gold(cost), cardId.Name, () => cards.UpgradeCard(cardId))
/// {
///     Received = _ => Celebrate(),
/// }.Ask();
/// </code>
/// </summary>
/// <param name="send">Runs when the player has agreed.</param>
public sealed class Payment<TAnswer>(Price price, string processingKey, Func<BackendProcess<TAnswer>> send)
    where TAnswer : class
{
    private bool isSent;

    /// <summary>Its parameters are "cost", "currency" and that of <see cref="Goods"/>.</summary>
    public string QuestionTerm { get; init; } = "Screens/ShopScreen/titleConfirmPurchase";

    /// <summary>The term of what is paid for, and the parameter that takes it.</summary>
    public (string Name, string Term) Goods { get; init; } = ("", "");

    public SoundId ConfirmSound { get; init; } = new("SFX_Button_Buy");

    /// <summary>Runs when the player takes note that the price is too high, and does not just cancel.</summary>
    public Action? ShortageConfirmed { get; init; }

    /// <summary>For goods that come out of a chest. The screens stay covered until the first is there.</summary>
    public Func<TAnswer, IOpenLootFlow>? Loot { get; init; }

    /// <summary>Runs last, if there was an answer; also when the screen that asked has gone.</summary>
    public Action<TAnswer>? Received { get; init; }

    /// <summary>What the player reads when there was none.</summary>
    public EServerError Failure { get; init; } = EServerError.InGamePurchaseError;

    public void Ask()
    {
        if (price.IsFree)
        {
            Pay();
        }
        else if (price.IsAffordable)
        {
            GameEngine.Module<IUIModule>().ShowView(EScreen.PopupPrompt, EViewLayer.Prompt, new DualButtonPopupPromptControllerInfo
            {
                Title = texts => texts.Get(QuestionTerm, ("cost", price.Cost), ("currency", price.TextIcon), (Goods.Name, texts[Goods.Term])),
                OverrideConfirmSound = ConfirmSound,
                ConfirmClickCallback = Pay,
            });
        }
        else
        {
            Shortage.Tell(price, ShortageConfirmed);
        }
    }

    private void Pay()
    {
        if (!isSent)
        {
            // Not a task of a screen: what has been paid for must arrive.
            isSent = true;
            GameEngine.CoroutineRunner(Send());
        }
    }

    private IEnumerator Send()
    {
        using var waiting = GameEngine.Module<IProcessingModule>().Hold(processingKey);

        // The question greys out the top bar, whose counters only roll once it has gone. It begins to close after this step.
        do
        {
            yield return null;
        }
        while (GameEngine.Module<IUIModule>().IsTransitioning(EScreen.PopupPrompt));

        var process = send();
        yield return process.Coroutine;
        if (process.Data is not { } answer)
        {
            InfoPopup.ShowServerErrorHandlingMessage(Failure, GameEngine.Module<IGuide>().RepeatLesson);
            yield break;
        }

        if (Loot is not null)
        {
            var loot = Loot(answer);
            loot.ScreenShown += waiting.Dispose;
            yield return loot.Execute(waitForScreenDestroy: false);
        }

        Received?.Invoke(answer);
    }
}
