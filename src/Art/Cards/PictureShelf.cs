namespace Art.Cards;

/// <summary>Pictures that are painted once and used again. When the shelf is full, the oldest is forgotten.</summary>
sealed class PictureShelf<TKey>(int room)
    where TKey : notnull
{
    readonly Dictionary<TKey, Lazy<SKImage>> pictures = [];
    readonly Queue<TKey> order = [];

    /// <summary>Several threads may ask at a time. Another one may still draw what is forgotten, so nothing is disposed here.</summary>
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
