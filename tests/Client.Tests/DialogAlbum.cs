using System.Text.RegularExpressions;
using Engine.Desktop;
using SkiaSharp;
using Tollbeck;

namespace Client.Tests;

/// <summary>
/// Keeps a picture of each dialog that the journeys open, with the faults of its layout in a text file. Several processes can fill the same
/// folder.
/// </summary>
sealed partial class DialogAlbum(string folder)
{
    /// <summary>Pixels around the dialog, for its title and its shadow.</summary>
    const int Margin = 40;
    bool isLooking;

    public void Look(Driver player)
    {
        if (isLooking || DialogManager.Instance.CurrentShowDialog is not { } dialog || FileOf(dialog) is var file && File.Exists(file))
            return;
        isLooking = true;
        player.Settle(0.6);
        if (DialogManager.Instance.CurrentShowDialog == dialog && FileOf(dialog) == file)
            Keep(dialog, file);
        isLooking = false;
    }

    static void Keep(DialogBase dialog, string file)
    {
        var box = Sight.BoxOf(dialog.Object);
        var part = SKRectI.Create((int)box.X, (int)(Screen.Height - box.Top), (int)box.Width, (int)box.Height);
        part.Inflate(Margin, Margin);
        part.Intersect(new(0, 0, Screen.Width, Screen.Height));
        using var screen = Host.Capture(App.Current);
        using var cut = screen.Subset(part);
        Host.Save(cut ?? screen, file);
        if (LayoutCheck.Run(App.Current) is { Count: > 0 } faults)
            File.WriteAllLines(Path.ChangeExtension(file, "txt"), faults);
    }

    /// <summary>Dialogs that differ only in their numbers share one file.</summary>
    string FileOf(DialogBase dialog)
    {
        string words = $"{dialog.GetName}-{dialog.TitleText?.Text}-{dialog.DescriptionText?.Text}";
        words = Unwanted().Replace(words, "");
        return Path.Combine(folder, $"{words[..Math.Min(words.Length, 60)]}.png");
    }

    [GeneratedRegex(@"<[^>]*>|[^\w-]|\d")]
    private static partial Regex Unwanted();
}
