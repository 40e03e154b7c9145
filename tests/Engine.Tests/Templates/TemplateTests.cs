using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.Tests.Assets;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.Templates;

public class TemplateTests
{
    private readonly Platform platform = new(new ManualClock());
    private readonly List<string> messages = [];

    public TemplateTests()
    {
        platform.ComponentTypes.Add(typeof(TemplateTests).Assembly);
        platform.Log.Written += entry => messages.Add(entry.Message);
        platform.Scenes.Add("test");
    }

    [Fact]
    public void A_copy_starts_complete_with_values_references_lists_groups_and_events()
    {
        var shop = Instantiate<ShopView>("""
            <Area class="ShopView" title="Shop" tint="jade" opened="[2]">
              <Area active="false" layer="3" tag="lid">
                <Area name="closeButton" class="PressButton" press="OnClose"/>
              </Area>
              <Area name="cards2" class="ShopCard" price="20" press="Buy(2)"/>
              <Area name="cards1" class="ShopCard" price="10" press="Buy(1)"/>
              <Area name="prize"><Area name="coins" class="PressButton" toggled="OnToggled"/></Area>
              <Template name="rowTemplate"><Area class="ShopCard" price="5"/></Template>
            </Area>
            """, new TextSource { [Theme.File] = """<Theme><Colors jade="#4FE0C0"/></Theme>""" });

        Assert.Empty(messages);
        Assert.Equal(["created Shop with 2 cards"], shop.Story);
        Assert.Equal(Color.FromHex("#4FE0C0"), shop.Tint);
        Assert.Equal([2], shop.Opened);
        Assert.Equal([10, 20], shop.Cards.Select(static card => card.Price));
        Assert.False(shop.CloseButton.Object.IsActive);
        Assert.Equal((3, "lid"), (shop.CloseButton.Object.Parent!.Layer, shop.CloseButton.Object.Parent.Tag));

        shop.Cards[1].Press!();
        shop.CloseButton.Press!();
        shop.Prize!.Coins!.Toggle(true);
        Assert.Equal(["bought 2", "closed", "toggled True"], shop.Story.Skip(1));

        var row = shop.RowTemplate!.Instantiate<ShopCard>(platform, shop.Object);
        Assert.NotSame(row, shop.RowTemplate.Instantiate<ShopCard>(platform, shop.Object));
        Assert.Equal((5, shop.Object), (row.Price, row.Object.Parent));
        Assert.Null(shop.Object.Find("rowTemplate"));
    }

    [Theory]
    [InlineData("""size="200 100" """, -100, -50, 200, 100)]
    [InlineData("""anchor="top" size="200 100" offset="0 -70" """, -100, 330, 200, 100)]
    [InlineData("""anchor="right-bottom" size="200" pivot="center" """, 400, -600, 200, 200)]
    [InlineData("""anchor="stretch" margin="10 20 30 40" """, -490, -460, 960, 940)]
    [InlineData("""anchor="stretch-top" size="0 100" margin="24" """, -476, 400, 952, 100)]
    [InlineData("""anchor="0 0 0.5 1" """, -500, -500, 500, 1000)]
    public void Attributes_place_an_element_in_its_parent(string attributes, float x, float y, float width, float height)
    {
        var root = Instantiate<Component>($"""<Area class="Plain" size="1000"><Area name="inner" {attributes}/></Area>""").Object;
        var area = (RectTransform)root.Find("inner")!.Transform;

        var corner = area.ToWorld(new Vector3(area.Rect.Min, 0));
        Assert.Equal((x, y, width, height), (corner.X, corner.Y, area.Size.X, area.Size.Y));
    }

    [Fact]
    public void Another_template_is_put_in_with_other_values_and_own_elements()
    {
        var card = Instantiate<ShopView>(
            """
            <Use template="prompt" class="ShopView" title="Bye" size="300" caption.price="7" offer.label.price="9">
              <Area name="cards"/>
            </Use>
            """,
            new TextSource
            {
                ["prompt.xml"] = """
                    <Area size="200" title="none">
                      <Area name="caption" class="ShopCard" price="1"/>
                      <Use name="offer" template="offer"/>
                      <Area name="body"><Slot/></Area>
                      <Area name="closeButton" class="PressButton" press="OnClose"/>
                    </Area>
                    """,
                ["offer.xml"] = """<Area><Area name="label" class="ShopCard" price="1"/></Area>""",
            });

        Assert.Equal(("Bye", 300), (card.Title, card.Area.Size.X));
        Assert.Equal(7, card.Object.Find("caption")!.Get<ShopCard>()!.Price);
        Assert.Equal(9, card.Object.Find("label")!.Get<ShopCard>()!.Price);
        Assert.Equal("body", card.Object.Find("cards")!.Parent!.Name);
        card.CloseButton.Press!();
        Assert.Equal("closed", card.Story[^1]);
    }

    [Fact]
    public void Own_attributes_hold_before_those_of_the_style_and_these_before_the_defaults()
    {
        var cards = Instantiate<Component>(
            """
            <Area class="Plain">
              <Object class="ShopCard"/>
              <Object class="ShopCard" style="dear"/>
              <Object class="ShopCard" style="dear" price="4"/>
            </Area>
            """,
            new TextSource { [Theme.File] = """<Theme><Object price="1" tag="object"/><Object style="dear" price="99"/></Theme>""" }).Object.Children;

        Assert.Equal([1, 99, 4], cards.Select(static card => card.Get<ShopCard>()!.Price));
        Assert.All(cards, static card => Assert.Equal("object", card.Tag));
    }

    [Fact]
    public void A_wide_frame_has_places_and_values_of_its_own_and_what_is_written_nearer_holds_in_both()
    {
        var source = new TextSource
        {
            [Theme.File] = """<Theme><Area style="dear" class="ShopCard" size="100" wide-size="300"/></Theme>""",
            ["card.xml"] = """<Area class="ShopCard" anchor="top" size="50 20" offset="0 -70" wide-anchor="left-bottom" wide-offset="30 40" price="1" wide-price="2"/>""",
        };
        var children = Instantiate<Component>(
            """
            <Screen class="Plain">
              <Use template="card"/>
              <Use template="card" price="5" offset="8 0"/>
              <Use template="card" wide-price="7"/>
              <Area style="dear" size="10"/>
            </Screen>
            """, source).Object.Children;
        platform.RunFrame();
        Assert.Equal("(1, <0, -70>) (5, <8, 0>) (1, <0, -70>)", Seen());

        // What code has set since stays, and one that is hidden meanwhile follows when it is shown.
        children[1].Get<ShopCard>()!.Price = 6;
        children[2].SetActive(false);
        platform.Screen.Resize(1920, 1080);
        platform.RunFrame();
        Assert.Equal("(2, <30, 40>) (6, <8, 0>) (1, <0, -70>)", Seen());
        Assert.Equal(10, ((RectTransform)children[3].Transform).Size.X);
        children[2].SetActive(true);
        Assert.Equal("(2, <30, 40>) (6, <8, 0>) (7, <30, 40>)", Seen());
        Assert.Equal(2, platform.Assets.Get<Template>("card").Instantiate<ShopCard>(platform).Price);

        platform.Screen.Resize(1080, 1920);
        platform.RunFrame();
        Assert.Equal("(1, <0, -70>) (6, <8, 0>) (1, <0, -70>)", Seen());
        Assert.Empty(messages);

        string Seen() => string.Join(' ', children.Take(3).Select(static child => (child.Get<ShopCard>()!.Price, ((RectTransform)child.Transform).AnchoredPosition)));
    }

    [Fact]
    public void A_scene_is_a_template_whose_elements_become_its_roots()
    {
        platform.Assets.Add(new TextSource
        {
            ["scenes/Hub.xml"] = """<Scene><Object name="light"/><Object name="lid" active="false"/><Object class="RootCounter"/></Scene>""",
        });

        var hub = platform.Scenes.Load("scenes/Hub");
        platform.Scenes.Load("Hub", platform.Assets.Get<Template>("scenes/Hub"), isAdditive: true);
        platform.RunFrame();

        Assert.Equal(["Hub", "Hub"], platform.Scenes.All.Select(static scene => scene.Name));
        Assert.Equal([true, false, true], hub.Roots.Select(static root => root.IsActive));
        Assert.Equal(3, hub.Roots[2].Get<RootCounter>()!.Seen);
    }

    [Fact]
    public void The_check_tells_each_fault_with_file_line_and_remedy()
    {
        platform.Assets.Add(new TextSource
        {
            [Theme.File] = """<Theme><Area style="prompt" size="big"/></Theme>""",
            ["screens/Shop.xml"] = """
                <Area class="ShopView" titel="Shop">
                  <Area class="ShopCart"/>
                  <Aera/>
                  <Area name="cards1"/>
                  <Area class="PressButton" press="OnClos" toggled="Buy"/>
                  <Area class="ShopCard" price="cheap" style="promt"/>
                  <Use template="parts/close"/>
                  <Use template="parts/clsoe"/>
                  <Template name="rowTemplate"><Area siz="3"/></Template>
                </Area>
                """,
            ["parts/close.xml"] = """<Area class="PressButton" press="OnClose"/>""",
            ["parts/broken.xml"] = "<Area>",
            ["parts/round.xml"] = """<Area><Use template="parts/round"/></Area>""",
        });

        string[] expected =
        [
            "parts/broken.xml:1: This is not valid markup. Unexpected end of file has occurred. The following elements are not closed: Area. Line 1, position 7.",
            "parts/round.xml:1: Use: This template contains itself. Take out the Use element that leads back to it.",
            "screens/Shop.xml:1: titel=\"Shop\": There is no such attribute here. Write \"title\".",
            "screens/Shop.xml:1: Area: ShopView needs closeButton. Name the PressButton inside it \"closeButton\".",
            "screens/Shop.xml:2: Area: There is no component class ShopCart. Write \"ShopCard\".",
            "screens/Shop.xml:3: Aera: There is no such element. Write \"Area\".",
            "screens/Shop.xml:4: Area \"cards1\": ShopView.cards is a ShopCard, which this is not. Name another element or add that component.",
            "screens/Shop.xml:5: press=\"OnClos\": No class around this has such a public method. Write \"OnClose\".",
            "screens/Shop.xml:5: toggled=\"Buy\": ShopView.Buy does not fit. Let it take (Boolean) or nothing, and return nothing.",
            "screens/Shop.xml:6: Area: The theme has no style \"promt\" for it. Write \"prompt\".",
            "screens/Shop.xml:6: price=\"cheap\": This cannot be read as Int32. Write a whole number.",
            "screens/Shop.xml:8: Use: There is no such template. Write \"parts/close\".",
            "screens/Shop.xml:9: siz=\"3\": There is no such attribute here. Write \"size\".",
            "theme/theme.xml:1: size=\"big\": This cannot be read. Write width and height: \"880 560\".",
        ];
        Assert.Equal(string.Join('\n', expected), string.Join('\n', TemplateCheck.Run(platform)));
    }

    [Fact]
    public void A_look_holds_the_parts_of_a_widget_which_others_may_stand_in_for()
    {
        var theme = new TextSource
        {
            [Theme.File] = """
                <Theme>
                  <Slider><Image name="fill" sprite="blue"/><Image name="handle" sprite="knob"/></Slider>
                  <Slider style="plain" step="1"/>
                </Theme>
                """,
        };
        var sliders = Instantiate<Row>("""
            <Row>
              <Slider style="plain"/>
              <Slider><Image name="handle" sprite="star"/></Slider>
            </Row>
            """, theme).Object.Children.Select(static child => child.Get<Slider>()!).ToArray();

        Assert.Empty(messages);
        Assert.Equal(["knob", "star"], sliders.Select(static slider => slider.Handle!.Object.Get<Image>()!.Sprite));
        Assert.All(sliders, static slider => Assert.Equal(2, slider.Object.Children.Count));
    }

    private T Instantiate<T>(string markup, TextSource? source = null)
        where T : class
    {
        source ??= [];
        source["test.xml"] = markup;
        platform.Assets.Add(source);
        return platform.Assets.Get<Template>("test").Instantiate<T>(platform);
    }

    private sealed class ShopView : InterfaceView
    {
        public string Title { get; set; } = "";

        public Color Tint { get; set; }

        public List<int> Opened { get; set; } = [];

        public required PressButton CloseButton { get; set; }

        public List<ShopCard> Cards { get; } = [];

        public Prize? Prize { get; set; }

        public Template? RowTemplate { get; set; }

        public List<string> Story { get; } = [];

        public void OnClose() => Story.Add("closed");

        public void Buy(int card) => Story.Add($"bought {card}");

        public void OnToggled(bool isOn) => Story.Add($"toggled {isOn}");

        protected override void OnCreated() => Story.Add($"created {Title} with {Cards.Count} cards");
    }

    [WidgetGroup]
    private sealed class Prize
    {
        public PressButton? Coins { get; set; }
    }

    private sealed class ShopCard : Component
    {
        public int Price { get; set; }

        public Action? Press { get; set; }
    }

    private sealed class PressButton : Component
    {
        public event Action<bool>? Toggled;

        public Action? Press { get; set; }

        public void Toggle(bool isOn) => Toggled?.Invoke(isOn);
    }

    private sealed class RootCounter : Component
    {
        public int Seen { get; private set; }

        protected override void OnCreated() => Seen = Object.Scene!.Roots.Count;
    }

    private sealed class Plain : Component;

    private abstract class InterfaceView : Component
    {
        public RectTransform Area => (RectTransform)Transform;
    }
}
