/*
 * Keeps three tables of weights by network name, for ads, interstitials and offer walls, and a
 * table of price floors by placement. The constructor calls ReloadConfigs, which fills each weight
 * table from the text kept on the device or, without a usable one, from the plug-in records, and
 * then writes all three back. The Update methods replace one table at run time and go through the
 * same Keep, so a later reload finds the new weights. The getters only look into the tables in
 * memory.
 */
using System.Security.Cryptography;

namespace Prexel;

/// <summary>
/// How much each ad network weighs, for ads in general, for interstitials and for offer walls, and the least that a placement
/// pays. What the device keeps goes before the plug-in configuration.
/// </summary>
public sealed class AdConfig
{
    /// <summary>
    /// What the device keeps is found by these names alone: after a change of one, the weights kept
    /// under the old name are no longer read.
    /// </summary>
    public const string AD_GLOBAL_KEY = "ad/global", AD_INTERSIT_GLOBAL = "ad/globalinterstitial", AD_OFFERWALL_GLOBAL = "ad/globalofferwall";

    static readonly string[] networks = [Constants.Admob, Constants.Chartboost, Constants.IronSource, Constants.LudrimAds, Constants.AdColony, Constants.Audience, Constants.AppLovin];
    static readonly string[] offerWalls = [Constants.Tapjoy, Constants.IronSource];
    static readonly PerRuntime<AdConfig> instance = new(() => new AdConfig());

    readonly Dictionary<string, float> AdUnitPlacementEcpmDic = [];
    /// <summary>
    /// Holds weights above 0 only, since each way in drops the others. A look-up that gives 0
    /// therefore means that the network has no weight. The tables are replaced as a whole and not
    /// altered, so a caller who holds an earlier one sees no change in it.
    /// </summary>
    Dictionary<string, int> AdWeight = [], InterstitialWeight = [], OfferwallWeight = [];

    AdConfig() => ReloadConfigs();

    public static AdConfig Instance => instance.Value;

    public IReadOnlyDictionary<string, int> GetAdWeight() => AdWeight;
    public IReadOnlyDictionary<string, int> GetInterstitialWeight() => InterstitialWeight;
    public IReadOnlyDictionary<string, int> GetOfferwallWeight() => OfferwallWeight;
    public int GetAdWeightByPluginName(string name) => AdWeight.GetValueOrDefault(name);
    public int GetInterstitialWeightByPluginName(string name) => InterstitialWeight.GetValueOrDefault(name);
    public float GetEcpmFloorByAdPlacementID(string placement) => AdUnitPlacementEcpmDic.GetValueOrDefault(placement);

    /// <summary>Takes new weights over. Those of 0 and less do not count, and without any nothing changes.</summary>
    public void UpdateAdConfig(IReadOnlyDictionary<string, int> newConfig) => Update(ref AdWeight, newConfig);
    public void UpdateInterstitialConfig(IReadOnlyDictionary<string, int> newConfig) => Update(ref InterstitialWeight, newConfig);
    public void UpdateOfferwallConfig(IReadOnlyDictionary<string, int> newConfig) => Update(ref OfferwallWeight, newConfig);

    public void ReloadConfigs()
    {
        AdWeight = Read(AD_GLOBAL_KEY, networks, record => record.adsWeight);
        InterstitialWeight = Read(AD_INTERSIT_GLOBAL, networks, record => record.interstitialWeight);
        OfferwallWeight = Read(AD_OFFERWALL_GLOBAL, offerWalls, record => record.adsWeight);
        Keep();
    }

    void Update(ref Dictionary<string, int> weights, IReadOnlyDictionary<string, int> newer)
    {
        // The new table replaces the old one and is not merged with it: {A: 3, B: 0} leaves only
        // A, even if C had a weight before. With {B: 0} nothing is left, and the old table stays.
        if (Positive(newer) is not { Count: > 0 } wanted)
            return;
        weights = wanted;
        Keep();
    }

    Dictionary<string, int> Read(string key, string[] names, Func<AdsPluginInfoBase, int> weightOf)
    {
        // Text that cannot be decoded or parsed is logged, and control falls through to the
        // plug-in records below, so damage costs the kept weights but not the start.
        try
        {
            if (Utils.ReadFromLocal(key, "") is { Length: > 0 } kept)
                return Positive(Json.Read<Dictionary<string, int>>(kept));
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            Log.Error($"The kept ad weights \"{key}\" are damaged: {error.Message}");
        }
        var weights = new Dictionary<string, int>();
        foreach (var name in names)
            if (PluginsInfoManager.Instance.UsePlugin(name) && PluginsInfoManager.Instance.GetPluginConfig<AdsPluginInfoBase>(name) is { } record && weightOf(record) > 0)
            {
                weights[name] = weightOf(record);
                ReadFloors(record);
            }
        return weights;
    }

    void ReadFloors(AdsPluginInfoBase record)
    {
        // A record without a list counts as an empty one. The invariant culture reads "0.5" alike
        // on devices of every language. A text that is no number is logged and skipped, and a
        // placement that comes twice keeps the later floor.
        foreach (var pair in record.AndroidInterstitialPlacementsWithEcpmFloor ?? [])
            if (float.TryParse(pair.value, CultureInfo.InvariantCulture, out var floor))
                AdUnitPlacementEcpmDic[pair.key] = floor;
            else
                Log.Error($"placement {pair.key} ecpm value format error. value is {pair.value}.");
    }

    void Keep()
    {
        Utils.SaveToLocal(AD_GLOBAL_KEY, Json.Write(AdWeight));
        Utils.SaveToLocal(AD_INTERSIT_GLOBAL, Json.Write(InterstitialWeight));
        Utils.SaveToLocal(AD_OFFERWALL_GLOBAL, Json.Write(OfferwallWeight));
    }

    static Dictionary<string, int> Positive(IReadOnlyDictionary<string, int> weights) => weights.Where(pair => pair.Value > 0).ToDictionary();
}
