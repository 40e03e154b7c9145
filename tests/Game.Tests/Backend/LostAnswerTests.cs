/*
 * Lets two games play through nearly all that can be changed at the services while the proxy
 * withholds first answers. The game then has to ask again, and the services must not carry out the
 * change twice. The story runs step by step, and after each one AssertInStep compares ann's game
 * with the services. At the end the lost requests are held against the routes of the host, so that
 * a new changing route fails the test until the story uses it.
 */
using System.Text.RegularExpressions;
using Fennow.Engine.Input;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Progression.DailyRewards;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Game.Meta.Social.Profile;
using Fennow.Game.Services.Ads;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Tests.Meta;
using Fennow.Game.Tests.Meta.Progression;
using Fennow.Game.Tests.Meta.Social.Clans;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using Fennow.Protocol.Backend.Social;
using Microsoft.AspNetCore.Routing;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Backend;

/// <summary>Two players who never get the first answer to anything that they change at the services.</summary>
public sealed class LostAnswerTests : IDisposable
{
    private readonly TestProviders providers = new();
    private readonly RunningServices services;
    private readonly RunningGame ann;
    private readonly RunningGame bob;

    public LostAnswerTests()
    {
        // Gold and shards pay for the purchases, level 1 lets a new player found a clan, and the
        // low objective can be reached with one battle.
        services = new RunningServices(
            """{"newUser": {"gold": 9000, "shards": 900}, "clan": {"createMinLevel": 1, "guildObjective": 30}}""", providers, hasOffers: true);
        (ann, bob) = (services.AddPlayerInMenu(), services.AddPlayerInMenu());
        // Only now, so that both logins have gone through undisturbed. Ann is 1001 and bob 1002,
        // the ids used below.
        ann.Proxy.LoseAnswers();
        bob.Proxy.LoseAnswers();
    }

    [Fact]
    public void Each_change_happens_once_and_the_game_holds_what_the_services_hold()
    {
        Action[] story =
        [
            GoThroughTheChests,
            BuyAndUpgrade,
            ChangeTheDeck,
            CollectRewards,
            BecomeFriends,
            LiveInAClan,
            TakeANameACodeAndAnAccount,
        ];
        foreach (var step in story)
        {
            ann.Run();
            step();
            // A popup left by one step could get in the way of the next.
            ann.RunUntil(() => !InfoPopup.PopupDisplayed);
            ann.AssertInStep();
        }

        // Requests of both players count, because some changes, such as answering a friend
        // request, are made by bob only.
        var asked = ann.Proxy.Lost.Concat(bob.Proxy.Lost).ToHashSet();
        var untold = ChangingRoutes().Where(route => !asked.Any(request => Regex.IsMatch(request, route))).ToArray();
        Assert.True(untold.Length == 0, $"The services offer changes that the story above does not make yet:\n{string.Join('\n', untold)}");
    }

    public void Dispose() => services.Dispose();

    /// <summary>All that the services offer besides the login and reading, as patterns of method and path.</summary>
    private IEnumerable<string> ChangingRoutes() =>
        from route in services.Host.Routes
        let method = route.Metadata.GetMetadata<HttpMethodMetadata>()?.HttpMethods[0]
        let path = "/" + route.RoutePattern.RawText!.TrimStart('/')
        where method is not (null or "GET") && path is not ("/account/api/account/all" or "/account/api/guild/search")
        select $"^{method} {Regex.Replace(path, @"\{\w+\}", @"[^/?]+")}(\\?|$)";

    private void GoThroughTheChests()
    {
        Assert.True(ann.Finish(Chests.StartChest(0)).Success);
        GameEngine.Module<IAnalyticsModule>().ShowRewardedVideo(EPlacement.CHEST_TIMER);
        ann.Run(8);
        Assert.True(ann.Finish(Chests.UnlockChest(0)).Success);
        Chests.FakeUnlockChest(0);
        Assert.True(ann.Finish(Chests.OpenChest(ChestSubtype.COMMON, 0)).Success);
    }

    private void BuyAndUpgrade()
    {
        ann.Give(player =>
        {
            // Two cards are what the upgrade uses, and the orbs pay for the ability.
            player.AddCard(SunBolt.Number(), 2);
            player.Orbs = 9;
        });
        Assert.True(ann.Finish(Cards.UpgradeCard(SunBolt)).Success);
        Cards.UpdateCard(Cards[SunBolt]);
        Assert.True(ann.Finish(Abilities.PurchaseAbility(Rodezuzu, ability: 3)).Success);

        var gold = Shop.GetBundleByType(ShopBundleType.SOFT_CURRENCY)![0];
        // The answer is handed to the module by the test, here and below, so that the game holds
        // the new amounts when AssertInStep compares them.
        Inventory.UpdateInventory(ann.Finish(Shop.Purchase(gold)).Data!.inventoryDto);
        var deal = ann.Finish(Shop.PurchaseDailyDeal(Shop.DailyDeals[0].cardId, 1)).Data!;
        Inventory.UpdateInventory(deal.inventory);
        Shop.UpdateDailyDeals(deal.dailyDeals);
        ann.Await(Shop.GetOffers());
        ann.Await(Shop.ViewOffer(Shop.Offers[0]));
    }

    private void ChangeTheDeck()
    {
        ann.Swap(SunBolt, by: ChainLightning);
        Presets.SelectPreset(1);
        // The calls above give nothing to wait for, so the game runs on while the changes go out.
        ann.Run(3);
    }

    private void CollectRewards()
    {
        ann.Give(player =>
        {
            // The VIP reward can only be claimed with a pass, and the quest only when it is done.
            player.Passes.Add(new() { Kind = EPassType.VIP, End = 1L << 40 });
            player.Quests.Active[0].Done = 1000;
        });
        var (gifts, quests) = (GameEngine.Module<IDailyRewardModule>(), GameEngine.Module<IQuestModule>());
        Assert.True(ann.Finish(gifts.ClaimReward(1)).Success);
        Assert.True(ann.Finish(gifts.ClaimVipReward(1)).Success);
        var quest = ann.Finish(quests.ClaimQuest(quests.ActiveQuests[0])).Data!;
        // The orbs are added to those the player has. A quest may come without chest items, which
        // counts as 0.
        Orbs.UpdateAbilityOrb(quest.chestItems?.orbs ?? 0, replaceValue: false);
        Inventory.UpdateInventory(quest.inventory);
        ann.Await(GameEngine.Module<ITutorialModule>().SkipToStep(ETutorialMainStep.Training_End));
    }

    private void BecomeFriends()
    {
        // The module registry is static and answers for ann here, so bob's module has to be
        // fetched through his own game.
        var (friends, hers) = (GameEngine.Module<IFriendModule>(), bob.Read(GameEngine.Module<IFriendModule>));
        friends.SendFriendRequest(1002);
        bob.RunUntil(() => hers.PendingFriendRequests.Count == 1);
        hers.AnswerFriendRequest(1001, accepted: true);
        ann.RunUntil(() => friends.FriendList.Count == 1);
    }

    private void LiveInAClan()
    {
        var (clans, his) = (ann.Clans(), bob.Clans());
        ann.Run();
        // A private clan, so that bob's request to join has to be answered by ann.
        clans.CreateGuild(new GuildDto { name = "Owls", icon = 1, location = 1, type = GuildType.PRIVATE });
        ann.RunUntil(() => clans.CurrentGuild is not null);
        bob.Run();
        his.SendJoinRequest(new GuildDto { id = clans.CurrentGuild!.GuildID, type = GuildType.PRIVATE });
        ann.RunUntil(() => clans.PendingJoinRequestList.Count == 1);
        clans.AnswerJoinRequest(1002, accepted: true);
        bob.RunUntil(() => his.CurrentGuild is not null);
        ann.Run();
        clans.UpdateMemberRank(clans.CurrentGuild.GetMember(1002)!, GuildRank.OFFICER);
        clans.UpdateGuild(new GuildDto { icon = 2, location = 1, type = GuildType.PUBLIC });
        // Rank and type are changed by two separate requests, so both must have arrived before the
        // story goes on.
        ann.RunUntil(() => clans.CurrentGuild.GetMember(1002)!.Rank == GuildRank.OFFICER && clans.CurrentGuild.GuildType == GuildType.PUBLIC);

        clans.SendCardRequest(SunBolt.Number());
        bob.RunUntil(() => his.GetCardRequest(1001) is not null);
        his.AnswerCardRequest(his.GetCardRequest(1001)!);
        ann.RunUntil(() => clans.GetCardRequest(1001)?.QuantityReceived == 1);
        // The win brings the clan to its objective, which gives ann the clan chest. That chest
        // lies in no slot.
        ann.Beat(bob);
        ann.RunUntil(() => clans.CurrentMember!.HasGuildChest);
        Assert.True(ann.Finish(Chests.OpenChest(ChestSubtype.CLAN, ChestModule.NoSlot)).Success);

        // Deleting and quitting are different routes, and ann has to be in a clan for each. So bob
        // is sent away to found a public one, which ann can join without being accepted after
        // deleting her own.
        clans.KickMember(clans.CurrentGuild.GetMember(1002)!);
        bob.RunUntil(() => his.CurrentGuild is null);
        his.CreateGuild(new GuildDto { name = "Larks", icon = 1, location = 1, type = GuildType.PUBLIC });
        bob.RunUntil(() => his.CurrentGuild is not null);
        ann.Run();
        clans.DeleteGuild();
        ann.RunUntil(() => clans.CurrentGuild is null);
        clans.SendJoinRequest(his.CurrentGuild!.Dto);
        ann.RunUntil(() => clans.CurrentGuild is not null);
        clans.QuitGuild();
        ann.RunUntil(() => clans.CurrentGuild is null);
    }

    private void TakeANameACodeAndAnAccount()
    {
        // The code and the name go through their prompts, as a player would enter them, with
        // Settle before each input so that the prompt is ready.
        Screens.ShowView(EScreen.PromoCodePrompt, EViewLayer.Prompt);
        ann.Settle();
        ann.Do(new TextTyped("WELCOME"));
        ann.Type(Key.Enter);
        ann.TakeLoot();
        ann.Settle();

        Screens.ShowView(EScreen.UsernameSelectionPrompt, EViewLayer.Prompt, new UsernameSelectionPromptControllerInfo(static _ => { }));
        ann.Settle();
        ann.Write("inputField", "Mirabel");
        ann.Click("confirmButton");
        // Stored is what the services hold and UserName what the game holds; the second may follow
        // later.
        ann.WaitUntil(() => ann.Stored.Name == "Mirabel");
        ann.RunUntil(() => GameEngine.Module<IAccountModule>().UserName == "Mirabel");
        ann.Await(GameEngine.Module<IAccountModule>().LinkAccount("FACEBOOK", "token of ann"));
    }
}
