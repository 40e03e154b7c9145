/*
 * Holds the player's balance of orbs, loaded from the services at the start and on a reload, and
 * changed in between through UpdateAbilityOrb.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Meta.Collection.Abilities;

/// <inheritdoc cref="IAbilityOrbModule"/>
public sealed class AbilityOrbModule : BackendModule, IAbilityOrbModule, IAccountRelativeModule
{
    /// <summary>
    /// The address of the request contains the user's id, which the account module must know first.
    /// </summary>
    public AbilityOrbModule() => AddDepedency<IAccountModule>();

    public override string Id => nameof(IAbilityOrbModule);

    public int AbilityOrbs { get; private set; }

    /// <summary>
    /// With a balance of 10, a value of -3 gives 7 when it is added.
    /// </summary>
    public void UpdateAbilityOrb(int newValue, bool replaceValue) => AbilityOrbs = replaceValue ? newValue : AbilityOrbs + newValue;

    public FrameTask GetAbilityOrbs() => StartCoroutine(LoadOrbs());

    public FrameTask ReloadAccountData() => GetAbilityOrbs();

    protected override IEnumerator Initialize_Internal() => LoadOrbs();

    private IEnumerator LoadOrbs() => Load(
        WebServiceURL.GetOrbsFormat.Fill(GameEngine.Module<IAccountModule>().UserId), answer => AbilityOrbs = answer.abilityOrbs);
}
