namespace QV.Options.ManagerBusinessCard;

/// <summary>Reads and writes the slots of a profile card, whose numbers travel in hundredths.</summary>
public static class DesignSlots
{
    public const float EmptyScale = 0.8f;

    public static DesignCardInfo Empty => new DesignCardInfo { is_show_bg = true }.Placed(Vector2.Zero, EmptyScale);

    extension(DesignCardInfo slot)
    {
        public Vector2 Position => new(slot.PosX, slot.PosY);

        public DesignCardInfo Placed(Vector2 position, float scale) =>
            slot with
            {
                pos_x = $"{Hundredths(position.X)}",
                pos_y = $"{Hundredths(position.Y)}",
                scale = Hundredths(scale),
            };

        /// <summary>
        /// The name of the art that the slot shows. An own card has its awakened art only once it is awakened; for another
        /// player's card the server has seen to that when it set <c>image_type</c>.
        /// </summary>
        public string? ArtName(bool isOwn) =>
            DatabaseManager
                .Instance.CardMasterTable.FindById(slot.card_id)
                ?.GetResourceName(slot.image_type ? 0 : (isOwn ? CardMaster.GetUserCardDO(slot.card_id)?.IsAwake : null) ?? 1);

        public string? StillPath(bool isOwn) =>
            slot.ArtName(isOwn) is not { } art ? null
            : slot.is_show_bg ? AssetDataLoad.GetCardStillAImagePath(art)
            : AssetDataLoad.GetCardStillBImagePath(art);
    }

    /// <summary>Empty slots are equal whatever else is stored in them.</summary>
    public static bool AreEqual(IEnumerable<DesignCardInfo> these, IEnumerable<DesignCardInfo> those)
    {
        static DesignCardInfo Plain(DesignCardInfo slot) => slot.card_id == 0 ? Empty : slot;
        return these.Select(Plain).SequenceEqual(those.Select(Plain));
    }

    static int Hundredths(float value) => (int)MathF.Round(value * 100);

    /// <summary>
    /// Replaces a picture by another one or by none. The old one is released first, since a still is as large as the screen.
    /// </summary>
    public static void Replace(this ImageLoader loader, ref string? shown, string? path)
    {
        if (shown == path)
            return;
        shown = path;
        loader.Release();
        loader.SetSpriteDirectly(null);
        if (path != null)
            loader.LoadImage(path).Forget();
    }
}
