/*
 * Turns a sound id into a running sound. Initialisation reads the config, then the database, then
 * the banks, and fills SoundDatabase with the items. The public PlaySound overloads end in the one
 * that takes a parent and a SoundId: it checks the item and its limit, creates a SoundObject and
 * starts InstantiateNewSound, which loads a clip, sets the sound up and plays it. The lists in
 * soundGroups are shared by the limit, StopSoundGroup, UpdatePlayingSounds and Dispose. Sounds do
 * not sign off from them; GroupOf drops the gone ones at the next lookup.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Sound;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Texts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sound;

/// <summary>Knows all sounds from the start, and makes an object for each play, which loads its clip and goes when it is over.</summary>
public sealed class SoundModule(AssetPath configPath) : BaseModule(configPath), ISoundModule
{
    private static readonly string refused = "Cannot play sound.\n".Orange();

    private readonly Dictionary<SoundId, List<SoundObject>> soundGroups = [];
    /// <summary>
    /// Percentages by type. SoundObject divides them by 100, so 40 plays at 0.4 of the item's
    /// volume, and a type without an entry counts as 100.
    /// </summary>
    private readonly Dictionary<ESoundType, int> volumeModifiers = [];
    private readonly HashSet<SoundBankId> preloadedDatabanks = [];
    /// <summary>
    /// Parent of sounds played without one, and the place where SoundObject moves a sound that
    /// fades out, so that it outlasts its former parent.
    /// </summary>
    private SceneObject? container;

    public override string Id => nameof(ISoundModule);

    public override long InitTimeout => -1;

    public Dictionary<SoundId, SoundItem> SoundDatabase { get; set; } = [];

    public int GetVolumeModifier(ESoundType type) => volumeModifiers.GetValueOrDefault(type, 100);

    /// <summary>
    /// Sounds that already play keep their volume until UpdatePlayingSounds is called.
    /// </summary>
    public void SetVolumeModifier(ESoundType type, int modifier) => volumeModifiers[type] = modifier;

    /// <summary>Only takes note of the bank: each play loads its own clip.</summary>
    public IEnumerator PreloadSoundBank(SoundBankId bankId)
    {
        // As this is an iterator, the check runs when the routine is first advanced, not at the
        // call. A second preload of the same bank throws until UnloadSoundBank has removed it.
        if (!preloadedDatabanks.Add(bankId))
        {
            throw new InvalidOperationException($"The sound bank {bankId} is loaded already.");
        }

        yield return null;
    }

    public void UnloadSoundBank(SoundBankId bankId) => preloadedDatabanks.Remove(bankId);

    /// <summary>
    /// When LastActive finds no match, the parent passed on is null, and the sound is played all
    /// the same.
    /// </summary>
    public SoundObject? PlaySound(SceneObject? parent, string childName, SoundId soundId, SoundArguments? args = null, Action<SoundObject>? onSoundReady = null) =>
        PlaySound(LastActive(parent, childName), soundId, args, onSoundReady);

    public SoundObject? PlaySound(SceneObject? parent, string childName, string soundId, SoundArguments? args = null, Action<SoundObject>? onSoundReady = null) =>
        PlaySound(parent, childName, new SoundId(soundId), args, onSoundReady);

    public SoundObject? PlaySound(Vector3 position, SoundId soundId, SoundArguments? args = null, Action<SoundObject>? onSoundReady = null)
    {
        args ??= new SoundArguments();
        // The copy leaves the caller's arguments untouched, so they can be used again. An offset
        // of (1, 0, 0) and a position of (4, 2, 0) give (5, 2, 0).
        return PlaySound(container, soundId, args with { PositionOffset = args.PositionOffset + position }, onSoundReady);
    }

    public SoundObject? PlaySound(SoundId soundId, SoundArguments? args = null, Action<SoundObject>? onSoundReady = null) =>
        PlaySound(container, soundId, args, onSoundReady);

    public SoundObject? PlaySound(string soundId, Action<SoundObject>? onSoundReady = null) =>
        PlaySound(container, new SoundId(soundId), args: null, onSoundReady);

    public SoundObject? PlaySound(SceneObject? parent, SoundId soundId, SoundArguments? args = null, Action<SoundObject>? onSoundReady = null)
    {
        var platform = GameEngine.Platform;
        // An item without takes is refused like a missing one, because GetRandomSound would index
        // into an empty array.
        if (SoundDatabase.GetValueOrDefault(soundId) is not { SubItems.Length: > 0 } item)
        {
            platform.Log.Error($"{refused}Missing in database: {soundId}\n");
            return null;
        }

        var group = GroupOf(soundId);
        // With a limit of 3, the fourth play is refused while three others load, play or fade out.
        // A limit of 0 or less skips the check.
        if (item.MaxInstanceCount > 0 && group.Count >= item.MaxInstanceCount)
        {
            platform.Log.Warning($"{refused}{soundId} is at max instances! \n");
            return null;
        }

        var holder = (platform.Scenes.Active ?? platform.Scenes.Lasting).Create(soundId.ToString());
        holder.SetParent(parent, keepsWorldPlacement: false);
        var sound = holder.Add<SoundObject>();
        // Added before the clip is loaded, so that plays asked for in quick succession count
        // towards the limit.
        group.Add(sound);
        StartCoroutine(InstantiateNewSound(sound, new SoundPlay(soundId, item, args ?? new SoundArguments(), this, container), onSoundReady));
        // The clip may still be loading here, with IsInit false. A caller that needs the clip
        // should use onSoundReady.
        return sound;
    }

    public void StopSoundGroup(SoundId soundId)
    {
        // The loop walks a copy, newest first, because a GroupOf call made meanwhile may remove
        // entries from the list itself. Dispose without an argument lets each sound fade out.
        foreach (var sound in GroupOf(soundId).ToArray().Reverse())
        {
            sound.Dispose();
        }
    }

    public void UpdatePlayingSounds()
    {
        // Gone sounds may still be in the lists, but they have no play any more, so
        // UpdateSoundVolume does nothing for them.
        foreach (var sound in soundGroups.Values.SelectMany(static group => group))
        {
            sound.UpdateSoundVolume();
        }
    }

    /// <summary>
    /// Both values are percentages. Ambiance has no setting of its own and follows the effects. The
    /// last call carries the new values to sounds that already play.
    /// </summary>
    public void InitializeFromSaveGame(int musicVolume, int sfxVolume)
    {
        SetVolumeModifier(ESoundType.Music, musicVolume);
        SetVolumeModifier(ESoundType.Ambiance, sfxVolume);
        SetVolumeModifier(ESoundType.Sfx, sfxVolume);
        UpdatePlayingSounds();
    }

    public override void Dispose()
    {
        container?.Destroy();
        foreach (var sound in soundGroups.Values.SelectMany(static group => group))
        {
            // Destroys the object directly, without the fade-out that StopSoundGroup allows. The
            // sound then stops its source and unloads its clip in OnDestroyed.
            sound.Object.Destroy();
        }

        soundGroups.Clear();
        preloadedDatabanks.Clear();
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        container ??= GameEngine.Platform.Scenes.Lasting.Create("SoundAssetContainer");
        AssetPath? databasePath = null;
        Dictionary<SoundBankId, BankEntry> banks = [];
        // The two loads must stay in this order, as the first supplies the path for the second. A
        // bank id that occurs twice makes ToDictionary throw.
        yield return LoadConfig<SoundModuleConfig>(config => databasePath = config.SoundDatabase);
        yield return LoadAsset<SoundDatabase>(databasePath, database => banks = database.Banks.ToDictionary(static bank => bank.Id));

        // Each bank is a task of its own: a faulty one is logged, and the game starts with the others.
        SoundDatabase = [];
        // ToList starts the loading of all banks before the first is waited for. Without it the
        // lazy query would start a bank only after the one before had finished.
        foreach (var loading in banks.Values.Select(bank => StartCoroutine(ComputeSoundBank(bank))).ToList())
        {
            yield return loading;
        }
    }

    /// <summary>
    /// Searches depth first and prefers descendants to the object itself, and later children to
    /// earlier ones. Of two active children with the name, the second wins; if that one holds
    /// another active match, the inner one does. An inactive object hides everything below it.
    /// </summary>
    private static SceneObject? LastActive(SceneObject? within, string name) => within is { IsActive: true }
        ? within.Children.Select(child => LastActive(child, name)).LastOrDefault(static found => found is not null) ?? (within.Name == name ? within : null)
        : null;

    private IEnumerator ComputeSoundBank(BankEntry bank)
    {
        Dictionary<SoundId, SoundEntry> sounds = [];
        yield return LoadAsset<SoundBank>(bank.Path, loaded => sounds = loaded.Sounds.ToDictionary(static sound => sound.Id));
        foreach (var (id, entry) in sounds)
        {
            // Add throws when another bank has already brought the same sound id, so an item is
            // not silently replaced.
            yield return LoadAsset<SoundItem>(entry.SoundPath, item => SoundDatabase.Add(id, item));
        }
    }

    private IEnumerator InstantiateNewSound(SoundObject sound, SoundPlay play, Action<SoundObject>? onSoundReady)
    {
        // Every take has the same chance, whatever the item's PickMode or the take's Probability
        // says.
        var request = AssetBundleModule.GetAsset<SoundClip>(play.Item.GetRandomSound(GameEngine.Platform.CosmeticRandom));
        yield return request;
        // The sound can be destroyed while its clip loads. It has not received the request by
        // then, so the request must be unloaded here; after Init the sound unloads it itself.
        if (!sound.Exists)
        {
            request.Unload();
            yield break;
        }

        sound.Init(play, request);
        // Called between Init and Play: the source exists, and an ExternalFadeVolumeModifier set
        // here counts from the start. A Pitch set here is overwritten by that of the arguments
        // when the sound starts.
        onSoundReady?.Invoke(sound);
        sound.Play();
    }

    /// <summary>The plays of a sound that are not gone yet: those that load or fade out count too.</summary>
    private List<SoundObject> GroupOf(SoundId soundId)
    {
        if (!soundGroups.TryGetValue(soundId, out var group))
        {
            soundGroups[soundId] = group = [];
        }

        // The limit relies on this clean-up, since a finished sound would otherwise hold its place
        // for good.
        group.RemoveAll(static sound => !sound.Exists);
        return group;
    }
}
