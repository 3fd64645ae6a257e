namespace QV.AssetBundle;

/// <summary>The files that players download.</summary>
public sealed partial class AssetTargetFactory(string dataPath, Action<string> tell)
    : AssetTargetFactoryBase(dataPath, "m_tarnwick_assets_extension_v3.json", "m_tarnwick_raw_assets.json", tell);

/// <summary>The files that are shipped with the game.</summary>
public sealed class StreamingAssetTargetFactory(string dataPath, Action<string> tell)
    : AssetTargetFactoryBase(dataPath, "m_tarnwick_streaming_assets_v3.json", "m_tarnwick_raw_streaming_assets.json", tell);

/// <summary>The scripts of the stories.</summary>
public sealed class ScenarioAssetTargetFactory(string dataPath, Action<string> tell)
    : AssetTargetFactoryBase(dataPath, "m_tarnwick_scenario_assets.json", "m_tarnwick_raw_scenario_assets.json", tell);
