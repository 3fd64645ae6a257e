namespace Art.Cards;

/// <summary>A cache of pictures. When it is full, the oldest is removed.</summary>
sealed class PictureShelf<TKey>(int room)
    where TKey : notnull
{
    readonly Dictionary<TKey, Lazy<SKImage>> pictures = [];
    readonly Queue<TKey> order = [];

    /// <summary>
    /// Returns the picture of a key, painting it if necessary. Several threads may call this. A removed picture is not disposed, because
    /// another thread may still draw it.
    /// </summary>
    public SKImage Take(TKey key, Func<SKImage> paint)
    {
        Lazy<SKImage>? picture;
        lock (pictures)
            if (!pictures.TryGetValue(key, out picture))
            {
                if (pictures.Count == room)
                    pictures.Remove(order.Dequeue());
                order.Enqueue(key);
                pictures[key] = picture = new(paint);
            }
        return picture.Value;
    }
}
