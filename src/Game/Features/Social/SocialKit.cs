using QV.Loading;

namespace QV.Social;

/// <summary>What the profile and friend screens share.</summary>
public static class SocialKit
{
    /// <summary>One fact of a profile: its caption, and its parts from x = 246 on.</summary>
    public static SceneObject Fact(string captionKey, params INode[] parts) =>
        Well(captionKey, [Line("Caption", Text(captionKey), Face.Small, Tone.Deep).At(Edge.Left, 24, 0, 210, 42), .. parts]);

    /// <summary>Puts one of the stories' places behind a page.</summary>
    public static SceneObject AtPlace(this SceneObject page, string place) => page.OnPicture(Image("Place", PlacePath(place)));

    public static string PlacePath(string place) => AssetDataLoad.GetCardAnim2DBackgroundImagePath(place);

    /// <summary>Loads a scene's pictures, behind the short loading when some have to be downloaded.</summary>
    public static Task PreloadPictures(this QVSceneBase scene, IEnumerable<string?> paths, bool isShortLoading = true) =>
        (scene.Object.Get<LoadedAssetBundleChecker>() ?? scene.Object.Add(new LoadedAssetBundleChecker())).PreloadAsset(
            scene.SceneAssetManager,
            [.. paths.OfType<string>().Where(static path => path != "").Distinct()],
            isShortLoading: isShortLoading
        );

    /// <summary>The costume type of a costume id; the first one for an id that the table lacks.</summary>
    public static int CostumeType(int costumeId) => DatabaseManager.Instance.CostumeAnim2dMasterTable.FindById(costumeId)?.CostumeType ?? 1;

    /// <summary>Shows the reason of a refused call under a title of the screen. Other failures have been told already.</summary>
    public static Task Explain(Refusal? refusal, string titleKey, CancellationToken token) =>
        refusal switch
        {
            null => Task.CompletedTask,
            // The server, or this part of the game, is closed.
            { Code: ServerCode.Maintenance or ServerCode.TemporaryMaintenance or ServerCode.FeatureClosed } => MaintenanceDialog.Tell(
                refusal,
                token
            ),
            _ => Dialogs.Tell(Text(titleKey), string.IsNullOrEmpty(refusal.Message) ? Text("FRIEND_ERROR_OTHER") : refusal.Message, token),
        };

    /// <summary>True when the call succeeds; otherwise the player has been told why.</summary>
    public static async Task<bool> Succeeds<T>(this Task<Answer<T>> call, string titleKey, CancellationToken token)
        where T : class
    {
        var answer = await call;
        await Explain(answer.Refusal, titleKey, token);
        return answer.IsOk;
    }

    /// <summary>The validator of inputs for a number. Wide digits, as Japanese keyboards type them, become plain ones.</summary>
    public static char OnlyDigits(string text, int at, char letter) =>
        letter is >= '０' and <= '９' ? (char)(letter - '０' + '0')
        : char.IsAsciiDigit(letter) ? letter
        : '\0';

    public static string BirthdayText(int month, int day) =>
        $"{month}{Text("PLAYER_PROFILE_BIRTHDAY_SET_MONTH")}{day}{Text("PLAYER_PROFILE_BIRTHDAY_SET_DAY")}";
}
