namespace Engine;

/// <summary>
/// Values by number. It is used for each glyph in each frame; see <see cref="Series{T}"/> for why it is not a dictionary.
/// </summary>
sealed class NumberTable<T>
    where T : struct
{
    struct Place
    {
        public bool IsTaken;
        public ulong Key;
        public T Value;
    }

    Place[] places = new Place[256];

    public int Count { get; private set; }

    public bool TryGet(ulong key, out T value)
    {
        ref var place = ref Find(key);
        value = place.Value;
        return place.IsTaken;
    }

    public T Set(ulong key, in T value)
    {
        // At most half of the places are taken, so that a search is short.
        if (Count * 2 >= places.Length)
            Grow();
        ref var place = ref Find(key);
        if (!place.IsTaken)
            Count++;
        place = new()
        {
            IsTaken = true,
            Key = key,
            Value = value,
        };
        return value;
    }

    public void Clear()
    {
        Array.Clear(places, 0, places.Length);
        Count = 0;
    }

    /// <summary>The entry of the key, or the free one where it would be stored.</summary>
    ref Place Find(ulong key)
    {
        int last = places.Length - 1;
        int at = (int)(key * 0x9E3779B97F4A7C15 >> 40) & last;
        while (places[at].IsTaken && places[at].Key != key)
            at = at + 1 & last;
        return ref places[at];
    }

    void Grow()
    {
        var old = places;
        places = new Place[old.Length * 2];
        for (int i = 0; i < old.Length; i++)
            if (old[i].IsTaken)
                Find(old[i].Key) = old[i];
    }
}
