namespace Tollbeck;

/// <summary>Settings of the framework that are built into the program. There is one object for each type.</summary>
public abstract class TollbeckDataAsset
{
    /// <summary>Called when the object becomes the current one of its type.</summary>
    protected virtual void OnLoaded() { }

    public static TollbeckDataAsset? Load(Type type) => Load(TollbeckPath.ToResources(type.Name), type);

    public static TollbeckDataAsset? Load(string path, Type type) =>
        UResources.Load<TollbeckDataAsset>(path) is { } asset && type.IsInstanceOfType(asset) ? asset : null;
}

public abstract class TollbeckDataAsset<T> : TollbeckDataAsset
    where T : TollbeckDataAsset<T>
{
    sealed class Holder
    {
        public T? Current;
    }

    static Holder Held => App.Current.Single<Holder>();

    /// <summary>The current object, loaded at its first use; null when the program has none.</summary>
    public static T? Instance
    {
        get
        {
            if (Held.Current == null)
                (Load(typeof(T)) as T)?.Enable();
            return Held.Current;
        }
    }

    public static bool IsLoaded => Held.Current != null;

    /// <summary>Makes this the current object.</summary>
    public void Enable()
    {
        if (Held.Current == this)
            return;
        OnLoaded();
        Held.Current = (T)this;
    }

    public void Disable()
    {
        if (Held.Current == this)
            Held.Current = null;
    }
}
