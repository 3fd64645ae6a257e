/*
 * Names the system sounds and maps each to the string it is known by. None has no entry, so the
 * indexer throws KeyNotFoundException for it and callers must handle it first; Silent has one and
 * is looked up like the others.
 */
namespace QV;

public static partial class QVConstants
{
    public static partial class App
    {
        /// <summary>The sounds of buttons, all from the cue sheet "Se_System".</summary>
        public static class Se
        {
            public enum SystemSeType
            {
                None = 0,
                ButtonDecision = 1,
                PasswordChat = 2,
                Silent = 3,
                ScreenTransition = 4,
            }

            public static readonly IReadOnlyDictionary<SystemSeType, string> SeCueSeetDictionary = new Dictionary<SystemSeType, string>
            {
                [SystemSeType.ButtonDecision] = "Se_System_Button_Decision",
                [SystemSeType.PasswordChat] = "Se_System_PasswordChat",
                [SystemSeType.Silent] = "Se_System_Silent",
                [SystemSeType.ScreenTransition] = "Se_System_ScreenTransition",
            };
        }
    }
}
