/*
 * Builds the table of heroes from the services' list, the definitions in the config and the
 * characters in the entity database, and answers the menus' questions from it. Initialization
 * sends both requests first, then loads the config and the title templates, and only then reads
 * the answers, because AddHeroes looks definitions up in Config. Ownership comes from the
 * inventory: SyncHeroData copies it into the table once the table is filled, and again at each
 * inventory update. The lookups index the table directly, so an id that has no entry throws.
 */
using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Backend;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Heroes;

/// <summary>Joins the services' lists of heroes and skins with their definitions and with what the player owns.</summary>
public sealed class HeroModule : BackendModule, IHeroModule
{
    private const int NoHero = 0;

    /// <summary>
    /// An entry needs a definition in the config and a character in the databases, so a hero that
    /// only the services know is not in here.
    /// </summary>
    private readonly OrderedDictionary<HeroId, HeroData> heroes = [];
    /// <summary>
    /// A title can be made only for a pair of hero and alignment that the config gives a template;
    /// another pair throws in HeroNameFactory.
    /// </summary>
    private readonly Dictionary<(HeroId, HeroNameAlignment), Template> heroNames = [];
    /// <summary>
    /// Starts at the hero that AddHeroes puts in front of the list, so EquippedHero can find an
    /// entry before any preset has been applied.
    /// </summary>
    private HeroId currentEquipHero = BackendNumbers.Hero(NoHero);

    public HeroModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath)
    {
        AddDepedency<IDatabasesModule>();
        AddDepedency<IInventoryModule>();
    }

    public override string Id => nameof(IHeroModule);

    public override long InitTimeout => 30000;

    public HeroModuleConfig Config { get; private set; } = new();

    public HeroData EquippedHero => heroes[currentEquipHero];

    public IReadOnlyDictionary<HeroId, HeroData> Heroes => heroes;

    private static IDatabasesModule Databases => GameEngine.Module<IDatabasesModule>();

    public HeroId EntityDefinitionToHeroId(EntityDefinitionId entityDefinitionId) => Config.EntityDefinitionToHeroId(entityDefinitionId);

    public EntityDefinitionId HeroIdToEntityDefinition(HeroId heroId) => Config.HeroIdToEntityDefinition(heroId);

    public void EquipHero(HeroId heroId) => currentEquipHero = heroId;

    public void SyncHeroData()
    {
        var inventory = GameEngine.Module<IInventoryModule>();
        foreach (var (id, hero) in heroes)
        {
            hero.IsOwned = inventory.IsHeroOwned(id);
        }
    }

    public bool IsMainStat(HeroId heroId, ECharacterInfoType stat) => heroes[heroId].BoardObjectDefinition.MainStat.Contains(stat);

    public bool IsOwned(HeroId heroId) => heroes[heroId].IsOwned;

    /// <summary>
    /// The stats pack depends on the level as well as the time of day, so a level without a pack
    /// also gives -1.
    /// </summary>
    public int GetHeroStatValue(HeroId heroId, int level, EStat stat, EClockCycle clockCycle) =>
        Databases.Stats.TryGetValue(heroes[heroId].BoardObjectDefinition.GetStatsPackId(clockCycle, level), out var pack)
            ? pack.Stats.FirstOrDefault(other => other.StatType == stat)?.DefaultValue ?? 0
            : -1;

    public IReadOnlyDictionary<ECharacterInfoType, int> GetHeroInfo(HeroId heroId, int level, EClockCycle cycle) =>
        CharacterInfo.Of(heroes[heroId].BoardObjectDefinition, level, cycle);

    public string HeroArchetypeDescription(HeroId heroId) => GameEngine.Platform.Texts[heroes[heroId].HeroDefinition.HeroArchetype];

    public string HeroDescription(HeroId heroId) => GameEngine.Platform.Texts[heroes[heroId].HeroDefinition.HeroDesc];

    public SceneObject HeroNameFactory(HeroId heroId, SceneObject parent, HeroNameAlignment alignment)
    {
        var title = heroNames[(heroId, alignment)].Instantiate<Text>(GameEngine.Platform, parent);
        // The title gets the term and not a translated string, unlike the two description methods
        // above.
        title.Term = heroes[heroId].HeroDefinition.HeroName;
        return title.Object;
    }

    public override void Dispose()
    {
        // The event belongs to the inventory module and would otherwise go on calling into this
        // one after it is disposed of.
        InventoryModule.update.RemoveListener(SyncHeroData);
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        // Both are under way while the content loads.
        var listedHeroes = Network.SendRequest(WebServiceURL.HeroesFull);
        var listedSkins = Network.SendRequest(WebServiceURL.SkinsFull);

        yield return LoadConfig<HeroModuleConfig>(loaded => Config = loaded);
        foreach (var hero in Config.HeroesDefinition)
        {
            foreach (var (alignment, path) in hero.HeroNameAssets)
            {
                yield return LoadAsset<Template>(path, template => heroNames[(hero.HeroId, alignment)] = template);
            }
        }

        yield return Receive(listedHeroes, AddHeroes);
        // After a failed hero list the skins are skipped and no listener is added, so inventory
        // updates do not reach a module without heroes.
        if (!HasInitilizationError)
        {
            yield return Receive(listedSkins, MarkSkins);
        }

        if (!HasInitilizationError)
        {
            InventoryModule.update.AddListener(SyncHeroData);
        }
    }

    /// <summary>A skin that this version does not know is passed over.</summary>
    private static void MarkSkins(GetSkinResponse answer)
    {
        foreach (var listed in answer.skins)
        {
            if (Databases.Skins.Find(listed.id) is { } skin)
            {
                (skin.IsEnable, skin.IsPlayable) = (listed.enabled, listed.playable);
            }
        }
    }

    /// <summary>A hero that this version does not know is passed over.</summary>
    private void AddHeroes(GetHeroesResponse answer)
    {
        foreach (var listed in answer.heroes.Prepend(new HeroDto { id = NoHero, enabled = false }))
        {
            if (Config.GetHeroDefinitionForId(BackendNumbers.Hero(listed.id)) is { } shown
                && Databases.Entities.TryGetValue(shown.EntityDefinitionId, out var entity)
                && entity is CharacterDefinition character)
            {
                // A hero listed twice keeps the first place and takes the later data, since
                // setting an existing key does not move it.
                heroes[shown.HeroId] = new HeroData(shown, character, listed.enabled);
            }
        }

        // New entries start as not owned; without this they would stay so until the inventory next
        // changes.
        SyncHeroData();
    }
}
