namespace Tollbeck;

/// <summary>A table in a JSON file, independent of the type of its rows.</summary>
public interface IJsonData
{
    void Reset();
    void FromJson(string json);
}

/// <summary>A list of records that is stored as one JSON object with the key "list".</summary>
public class JsonData<T> : IJsonData
{
    public sealed class SerializedData
    {
        public List<T>? list;
    }

    SerializedData? data;

    public T this[int index] => ToList()![index];

    /// <summary>Null until data have been read.</summary>
    public List<T>? ToList() => data == null ? null : data.list ??= [];

    public virtual void Reset() => data = null;

    /// <summary>An empty text gives no data.</summary>
    public virtual void FromJson(string json) => data = json == "" ? null : WireJson.Read<SerializedData>(json);

    /// <summary>Replaces the values that the text contains, and keeps all others.</summary>
    public virtual void FromJsonOverwrite(string json)
    {
        if (data == null)
            FromJson(json);
        else if (json != "" && WireJson.Read<SerializedData>(json).list is { } list)
            data.list = list;
    }

    public virtual string ToJson() => data == null ? "" : WireJson.Write(data);
}
