/*
 * Turns HTML into a flat list of blocks in a single pass, without building a tree. Read splits the
 * source into tags and runs of text and hands the pieces in order to a Reader. Text gathers in a
 * buffer until a tag starts a new block, and Begin then stores it under the kind and address that
 * were set when that block began. End has to come last, since it stores the text still in the
 * buffer.
 */
using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace QV.UI;

public enum PageKind
{
    Text,
    Heading,

    /// <summary>Something that went wrong.</summary>
    Notice,
    Link,
    Picture,

    /// <summary>A text field.</summary>
    Field,

    /// <summary>Sends the form.</summary>
    Submit,
}

/// <param name="Address">The target of a link, or the address of a picture.</param>
/// <param name="Name">The name of a field.</param>
public sealed record PageBlock(
    PageKind Kind,
    string Text,
    string Address = "",
    string Name = "",
    bool IsSecret = false,
    bool IsRequired = false
);

/// <summary>
/// A web page in the form in which the game shows it: headings, paragraphs, links, pictures and simple forms, one below the other. Other
/// elements are left out.
/// </summary>
public sealed partial record WebPage(IReadOnlyList<PageBlock> Blocks)
{
    /// <summary>
    /// A message from the page to the game, in a meta tag named "message". The game reads it when the page is shown, because pages run no
    /// scripts here.
    /// </summary>
    public string? Message { get; init; }

    public static WebPage Read(string html)
    {
        var reader = new Reader();
        foreach (System.Text.RegularExpressions.Match piece in Pieces().Matches(html))
            reader.Take(piece);
        return new(reader.End()) { Message = reader.Message };
    }

    /// <summary>
    /// Comments are tried first, so tags inside them are not read. A "&lt;" that starts no tag
    /// counts as text: "a &lt; b" gives the pieces "a ", "&lt;" and " b".
    /// </summary>
    [GeneratedRegex(
        @"<!--.*?-->|<!.*?>|<(?<close>/?)(?<name>[a-zA-Z][a-zA-Z0-9]*)(?<rest>[^>]*)>|(?<text>[^<]+|<)",
        RegexOptions.Singleline
    )]
    private static partial Regex Pieces();

    [GeneratedRegex(@"(?<name>[\w-]+)\s*=\s*(?:""(?<value>[^""]*)""|'(?<value>[^']*)'|(?<value>[^\s""'>]+))")]
    private static partial Regex Attributes();

    [GeneratedRegex(@"\s*\n\s*")]
    private static partial Regex Breaks();

    [GeneratedRegex(@"[ \t\r]+")]
    private static partial Regex Blanks();

    sealed class Reader
    {
        readonly List<PageBlock> blocks = [];
        readonly StringBuilder text = new();
        PageKind kind;
        string address = "";
        string? skipped;

        public string? Message { get; private set; }

        public List<PageBlock> End()
        {
            Begin(PageKind.Text);
            return blocks;
        }

        /// <summary>Ends the current block and begins the next one.</summary>
        void Begin(PageKind next, string nextAddress = "")
        {
            // Blanks shrink to one space and line breaks, with the blanks around them, to one
            // break, so several br tags in a row act like one.
            string written = Blanks().Replace(Breaks().Replace(text.ToString(), "\n"), " ").Trim();
            text.Clear();
            // A block without text is dropped together with its address, so tags that follow each
            // other directly leave no empty blocks.
            if (written != "")
                blocks.Add(new(kind, written, address));
            kind = next;
            address = nextAddress;
        }

        public void Take(System.Text.RegularExpressions.Match piece)
        {
            string name = piece.Groups["name"].Value.ToLowerInvariant();
            bool isEnd = piece.Groups["close"].Value != "";
            // Inside a skipped element only its own closing tag counts. If that is missing, the
            // rest of the page is left out.
            if (skipped != null)
            {
                if (isEnd && name == skipped)
                    skipped = null;
                return;
            }
            // Comments and declarations have no name either, but their text group is empty, so
            // they add nothing.
            if (name == "")
                text.Append(WebUtility.HtmlDecode(piece.Groups["text"].Value));
            else
                TakeTag(name, isEnd, piece.Groups["rest"].Value);
        }

        void TakeTag(string name, bool isEnd, string rest)
        {
            // The first attribute of that exact name wins. A missing one gives null, which
            // HtmlDecode passes on and which becomes an empty string.
            string Attribute(string wanted) =>
                WebUtility.HtmlDecode(
                    Attributes().Matches(rest).FirstOrDefault(m => m.Groups["name"].Value == wanted)?.Groups["value"].Value
                ) ?? "";
            switch (name)
            {
                case "title" or "style" or "script" when !isEnd:
                    skipped = name;
                    break;
                case "meta" when Attribute("name") == "message":
                    Message = Attribute("content");
                    break;
                case "br":
                    text.Append('\n');
                    break;
                case "a":
                    Begin(isEnd ? PageKind.Text : PageKind.Link, isEnd ? "" : Attribute("href"));
                    break;
                case "button":
                    Begin(isEnd ? PageKind.Text : PageKind.Submit);
                    break;
                case "h1" or "h2" or "h3" or "h4":
                    Begin(isEnd ? PageKind.Text : PageKind.Heading);
                    break;
                case "img":
                    // Stores the text before the picture first, so that the blocks keep the order
                    // of the page. What follows is plain text, even inside a heading.
                    Begin(PageKind.Text);
                    blocks.Add(new(PageKind.Picture, Attribute("alt"), Attribute("src")));
                    break;
                case "input" when Attribute("name") is { Length: > 0 } field:
                    Begin(PageKind.Text);
                    bool isSecret = Attribute("type") == "password";
                    // Pairs of name and value are removed first, so only the bare word counts and
                    // a field with name="required" is not required by that alone.
                    bool isRequired = Attributes().Replace(rest, "").Contains("required");
                    blocks.Add(new(PageKind.Field, Attribute("value"), Name: field, IsSecret: isSecret, IsRequired: isRequired));
                    break;
                case "p" or "div" or "li" or "ul" or "ol" or "label" or "form" or "section" or "tr":
                    // Opening and closing tags both end the block. A paragraph inside a notice
                    // becomes plain text unless it has that class itself.
                    Begin(!isEnd && Attribute("class") == "notice" ? PageKind.Notice : PageKind.Text);
                    if (name == "li" && !isEnd)
                        text.Append("・ ");
                    break;
            }
        }
    }
}
