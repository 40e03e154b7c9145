using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Backend;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.UI.Hub.Notices;

/// <summary>The news, whose entries stand in its template. Two of them tell what this host gives, and are missing where it gives nothing.</summary>
public sealed class NewsFeedPromptView : ScreenView
{
    public required SceneObject Codes { get; set; }

    public required Text CodesTxt { get; set; }

    public required SceneObject DoubleGold { get; set; }

    public required Text DoubleGoldTxt { get; set; }

    public void Show(NewsResponse news)
    {
        Codes.SetActive(news.codes.Length > 0);
        CodesTxt.SetTerm("News/Codes/text", ("codes", string.Join(", ", news.codes)));
        DoubleGold.SetActive(news.doubleCoinDays.Length > 0);
        DoubleGoldTxt.Compose(texts => texts.Get(
            "News/DoubleGold/text", ("days", string.Join(", ", news.doubleCoinDays.Select(day => texts[$"General/Weekdays/{day}"])))));
    }
}

/// <summary>Fetches what the news tell of the host. Otherwise they are only read and closed.</summary>
public sealed class NewsFeedPromptController : ScreenController<NewsFeedPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.Show(new NewsResponse());
        StartTask(LoadNews());
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private IEnumerator LoadNews()
    {
        var call = GameEngine.Module<INetworkModule>().SendRequest(WebServiceURL.News);
        yield return call;
        if (call.Response is { } news)
        {
            Screen.Show(news);
        }
    }
}
