using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The game's window and the player's input.</summary>
public sealed unsafe class Window : IInputSource, IDisposable
{
    const int LeftButton = 1;
    const int RightButton = 3;

    /// <summary>How long a driver may still exchange the buffers of a window that has got another size, and lose what was drawn.</summary>
    static readonly TimeSpan Settling = TimeSpan.FromSeconds(0.7);

    /// <summary>The fewest frames for the same. On a busy machine a single frame can take longer than that time.</summary>
    const int SettlingFrames = 4;
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly string title;
    float density = 1;
    (int Width, int Height) size;
    long resizedAt;
    int framesSinceResize;
    bool hasTextInput;

    /// <summary>The time of the last swipe on a touchpad, in SDL's nanoseconds.</summary>
    ulong swipedAt;

    /// <summary>The system's ids of the fingers on the screen. The index is the finger's number in the game; free places are reused.</summary>
    readonly List<SDL_FingerID> fingers = [];

    /// <param name="width">The width and height count for a display of normal density. On a denser one, the window gets more pixels.</param>
    /// <param name="isHidden">Creates the window without showing it, for pictures from the command line.</param>
    public Window(string title, int width, int height, bool isHidden = false)
    {
        this.title = title;
        // Drawing without a display needs EGL, which Windows and macOS lack. There the window exists, but is never shown.
        bool needsDisplay = !isHidden || !OperatingSystem.IsLinux();
        if (!needsDisplay)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        else
            SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
        // The game shows text under composition itself, inside its own fields.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        // A click that brings the window to the front counts as a click, too.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // A pen moves the mouse. As a finger too, it would tap everything twice.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new GraphicsException(
                $"No display can be used ({SDL_GetError()}). Start the game on a desktop, or use --shot FILE for a picture."
            );
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        // Views of the world are drawn apart. Without depth, a software driver fills rectangles several times faster.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        float enlarged = isHidden ? 1 : Enlargement(width, height);
        window = SDL_CreateWindow(
            title,
            (int)MathF.Round(width * enlarged),
            (int)MathF.Round(height * enlarged),
            SDL_WindowFlags.SDL_WINDOW_OPENGL
                | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
                | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
                | (isHidden && needsDisplay ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : 0)
        );
        if (window == null)
            throw new GraphicsException($"The window cannot be opened: {SDL_GetError()}");
        context = SDL_GL_CreateContext(window);
        if (context == null)
            throw new GraphicsException($"OpenGL 3.3 is missing ({SDL_GetError()}). On Debian: apt install libegl1 libgl1 libgl1-mesa-dri");
        SDL_GL_SetSwapInterval(isHidden ? 0 : 1);
        SDL_SetWindowMinimumSize(window, 640, 360);
        Measure();
        Renderer = new(GL.GetApi(name => SDL_GL_GetProcAddress(name)), () => (size.Width, size.Height, density), IsResized, Swap);
    }

    public GlRenderer Renderer { get; }

    /// <summary>The player closed the window.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>The window is minimised: the game pauses and draws nothing.</summary>
    public bool IsMinimized { get; private set; }
    public event Action<bool>? Paused;

    /// <summary>Keys go to this window. It starts as true, because some displays never say so.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>Raised when the window's content must be drawn again, for example because another window covered it.</summary>
    public event Action? Exposed;

    public static void AllowScreenSaver(bool isAllowed) => _ = isAllowed ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();

    /// <summary>
    /// Shows a text in the window's title and asks for attention in the system's task bar. An empty text restores the title.
    /// </summary>
    public void AskForAttention(string text)
    {
        SDL_SetWindowTitle(window, text == "" ? title : text);
        SDL_FlashWindow(window, text == "" ? SDL_FlashOperation.SDL_FLASH_CANCEL : SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    /// <summary>Sets the picture that the system shows for this window, for example in the task bar.</summary>
    public void SetIcon(SKImage picture)
    {
        var format = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var pixels = new SKBitmap(format);
        picture.ReadPixels(format, pixels.GetPixels());
        var surface = SDL_CreateSurfaceFrom(
            format.Width,
            format.Height,
            SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
            pixels.GetPixels(),
            format.RowBytes
        );
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>
    /// Windows counts in pixels, so on a display with 200 % a window needs twice as many to look as large as on others. It still leaves room for
    /// its own title and the task bar. macOS counts in units that are already as large as the player wants them.
    /// </summary>
    static float Enlargement(int width, int height)
    {
        const float share = 0.9f;
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(display, &free))
            return 1;
        float largest = share * Math.Min((float)free.w / width, (float)free.h / height);
        return Math.Max(Math.Min(SDL_GetDisplayContentScale(display), largest), 1);
    }

    void Measure()
    {
        size = SizeInPixels();
        density = Math.Max(SDL_GetWindowDisplayScale(window), 0.5f);
    }

    (int, int) SizeInPixels()
    {
        int width,
            height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        return (Math.Max(width, 1), Math.Max(height, 1));
    }

    /// <summary>Asks the system for the current size, because the resize event is only read in the next frame.</summary>
    bool IsResized()
    {
        SDL_PumpEvents();
        return SizeInPixels() != size;
    }

    void Swap() => SDL_GL_SwapWindow(window);

    public void Read(List<InputEvent> events)
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            Translate(e, events);
        if (resizedAt != 0 && (framesSinceResize++ < SettlingFrames || Stopwatch.GetElapsedTime(resizedAt) < Settling))
            Exposed?.Invoke();
    }

    void Translate(SDL_Event e, List<InputEvent> events)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                IsClosed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                Measure();
                resizedAt = Stopwatch.GetTimestamp();
                framesSinceResize = 0;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                Exposed?.Invoke();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Paused?.Invoke(IsMinimized = true);
                // The button's release may go to another window, and the mouse would drag on without it.
                events.Add(MouseNow(InputKind.PointerCancel));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                if (IsMinimized)
                    Paused?.Invoke(IsMinimized = false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                HasFocus = e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED;
                break;
            default:
                TranslateInput(e, events);
                break;
        }
    }

    void TranslateInput(SDL_Event e, List<InputEvent> events)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                if (e.motion.which != SDL_TOUCH_MOUSEID)
                    events.Add(Pointer(InputKind.PointerMove, Input.Mouse, e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                AddButton(e.button, e.Type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, events);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                events.Add(MouseNow(InputKind.Wheel) with { Wheel = Notches(e.wheel) });
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                // A trackpad can report its fingers too, although they only move the mouse.
                if (SDL_GetTouchDeviceType(e.tfinger.touchID) is SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT)
                    events.Add(Finger(e));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when Keys.FillsScreen(e.key):
                if (!e.key.repeat)
                    SDL_SetWindowFullscreen(window, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                events.Add(
                    new(e.Type == SDL_EventType.SDL_EVENT_KEY_DOWN ? InputKind.KeyDown : InputKind.KeyUp)
                    {
                        Key = Keys.Of(e.key.key),
                        Mods = Keys.Mods(e.key.mod),
                        IsRepeat = e.key.repeat,
                    }
                );
                break;
            case SDL_EventType.SDL_EVENT_DROP_TEXT:
            case SDL_EventType.SDL_EVENT_DROP_FILE:
                events.Add(new(InputKind.Link) { Text = e.drop.GetData() });
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                events.Add(new(InputKind.Text) { Text = Marshal.PtrToStringUTF8((nint)e.text.text) });
                break;
            // When another window gets the keys, some input methods drop what is being composed. The field keeps it.
            case SDL_EventType.SDL_EVENT_TEXT_EDITING when HasFocus:
                events.Add(new(InputKind.Composition) { Text = Marshal.PtrToStringUTF8((nint)e.edit.text), Caret = e.edit.start });
                break;
        }
    }

    /// <summary>
    /// On macOS, SDL counts every ten points of a swipe on a touchpad as a notch, which moves a list by ninety. A wheel only sends whole notches,
    /// a swipe soon sends fractions.
    /// </summary>
    Vector2 Notches(SDL_MouseWheelEvent e)
    {
        const ulong longestGap = 50_000_000;
        const float swipeShare = 10 / 90f;
        bool isSwipe = OperatingSystem.IsMacOS() && (e.x % 1 != 0 || e.y % 1 != 0 || e.timestamp - swipedAt < longestGap);
        if (isSwipe)
            swipedAt = e.timestamp;
        return new Vector2(e.x, e.y) * (isSwipe ? swipeShare : 1);
    }

    void AddButton(SDL_MouseButtonEvent e, bool isDown, List<InputEvent> events)
    {
        if (e.button == LeftButton && e.which != SDL_TOUCH_MOUSEID)
            events.Add(Pointer(isDown ? InputKind.PointerDown : InputKind.PointerUp, Input.Mouse, e.x, e.y));
        else if (e.button == RightButton)
            events.Add(new(isDown ? InputKind.KeyDown : InputKind.KeyUp) { Key = Key.MouseRight });
    }

    InputEvent Finger(SDL_Event e)
    {
        int finger = fingers.IndexOf(e.tfinger.fingerID);
        if (finger < 0)
        {
            finger = fingers.IndexOf(default);
            if (finger < 0)
            {
                finger = fingers.Count;
                fingers.Add(default);
            }
            fingers[finger] = e.tfinger.fingerID;
        }
        var kind = e.Type switch
        {
            SDL_EventType.SDL_EVENT_FINGER_DOWN => InputKind.PointerDown,
            SDL_EventType.SDL_EVENT_FINGER_MOTION => InputKind.PointerMove,
            SDL_EventType.SDL_EVENT_FINGER_CANCELED => InputKind.PointerCancel,
            _ => InputKind.PointerUp,
        };
        if (kind is InputKind.PointerUp or InputKind.PointerCancel)
            fingers[finger] = default;
        return new(kind) { Pointer = finger, Position = new(e.tfinger.x * size.Width, (1 - e.tfinger.y) * size.Height) };
    }

    InputEvent MouseNow(InputKind kind)
    {
        float x,
            y;
        SDL_GetMouseState(&x, &y);
        return Pointer(kind, Input.Mouse, x, y);
    }

    /// <summary>Converts window coordinates, in the system's units from the top left, to pixels from the bottom left.</summary>
    InputEvent Pointer(InputKind kind, int pointer, float x, float y)
    {
        float pixels = Math.Max(SDL_GetWindowPixelDensity(window), 0.1f);
        return new(kind) { Pointer = pointer, Position = new(x * pixels, size.Height - y * pixels) };
    }

    public void SetTextInput(Rect? area)
    {
        if (area is { } a)
        {
            float pixels = Math.Max(SDL_GetWindowPixelDensity(window), 0.1f);
            var box = new SDL_Rect
            {
                x = (int)(a.X / pixels),
                y = (int)((size.Height - a.Top) / pixels),
                w = (int)(a.Width / pixels),
                h = (int)(a.Height / pixels),
            };
            SDL_SetTextInputArea(window, &box, 0);
            if (!hasTextInput)
                SDL_StartTextInput(window);
        }
        else if (hasTextInput)
            SDL_StopTextInput(window);
        hasTextInput = area != null;
    }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public void Dispose()
    {
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
