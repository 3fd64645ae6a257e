namespace Tollbeck;

/// <summary>Fixed answers to requests, for screens whose server part does not exist yet.</summary>
public sealed class ApiSetting : TollbeckDataAsset<ApiSetting>
{
    /// <summary>Creates the answer to a request from its fixed texts. The settings contain the name of the implementing type.</summary>
    public interface IConverter
    {
        string GetData(IReadOnlyList<string> data, object? param);
    }

    public sealed record Option(string api, bool dummy, string[]? data)
    {
        public int id { get; init; }
        public string desctiprion { get; init; } = "";

        /// <summary>The name of a converter's type; empty for none.</summary>
        public string script { get; init; } = "";
    }

    readonly Dictionary<string, Option> optionDictionary = [];

    public Option[] options
    {
        get => [.. optionDictionary.Values];
        init => optionDictionary = value.ToDictionary(static option => option.api);
    }

    /// <summary>Does not load the settings: only loaded ones are used.</summary>
    static Option? Find(string api) => IsLoaded ? Instance!.optionDictionary.GetValueOrDefault(api) : null;

    public static bool IsDummy(string api) => Find(api)?.dummy ?? false;

    /// <summary>The converter's answer. Without a converter, or if it fails, the first fixed text.</summary>
    public static string GetData(string api, object? param)
    {
        if (Find(api) is not { data: { } data } option)
            return "";
        try
        {
            if (option.script != "" && SystemUtility.GetType(option.script) is { } type && type.IsAssignableTo(typeof(IConverter)))
                return ((IConverter)Activator.CreateInstance(type)!).GetData(data, param);
        }
        catch (Exception fault)
        {
            App.Current.Log.Warn($"The converter of '{api}' failed: {fault.Message}");
        }
        return data.FirstOrDefault("");
    }
}
