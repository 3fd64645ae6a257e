/*
 * Maps SDL key codes and modifier masks to the game's own values, without keeping any state. Of
 * handles runs of neighbouring codes by offset and the rest by a table. FillsScreen builds on Of
 * and Mods, so the keypad's Enter with Alt counts too.
 */
using SDL;

namespace Engine.Desktop;

/// <summary>Translates the system's keys into the game's.</summary>
static class Keys
{
    public static Key Of(SDL_Keycode key)
    {
        // The offset carries over, so Key must list its letters in unbroken order, as it must the
        // digits and F1 to F12 below. SDLK_C is 2 after SDLK_A and gives Key.A + 2.
        if (key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z)
            return Key.A + (int)(key - SDL_Keycode.SDLK_A);
        if (key is >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9)
            return Key.D0 + (int)(key - SDL_Keycode.SDLK_0);
        if (key is >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12)
            return Key.F1 + (int)(key - SDL_Keycode.SDLK_F1);
        // Keys without a counterpart become Key.None instead of failing.
        return key switch
        {
            SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
            SDL_Keycode.SDLK_SPACE => Key.Space,
            SDL_Keycode.SDLK_TAB => Key.Tab,
            SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
            SDL_Keycode.SDLK_DELETE => Key.Delete,
            SDL_Keycode.SDLK_LEFT => Key.Left,
            SDL_Keycode.SDLK_RIGHT => Key.Right,
            SDL_Keycode.SDLK_UP => Key.Up,
            SDL_Keycode.SDLK_DOWN => Key.Down,
            SDL_Keycode.SDLK_HOME => Key.Home,
            SDL_Keycode.SDLK_END => Key.End,
            SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
            SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
            _ => Key.None,
        };
    }

    /// <summary>True for F11 and Alt+Enter, which switch between window and full screen. The game does not get these keys.</summary>
    public static bool FillsScreen(SDL_KeyboardEvent e) =>
        e.key == SDL_Keycode.SDLK_F11 || (Of(e.key) == Key.Enter && Mods(e.mod).HasFlag(KeyMods.Alt));

    /// <summary>
    /// Each SDL mask covers the left and right key, so either one is enough. The GUI key (Command
    /// on a Mac) counts as Control.
    /// </summary>
    public static KeyMods Mods(SDL_Keymod mods) =>
        ((mods & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyMods.Shift : 0)
        | ((mods & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 ? KeyMods.Control : 0)
        | ((mods & SDL_Keymod.SDL_KMOD_ALT) != 0 ? KeyMods.Alt : 0);
}
