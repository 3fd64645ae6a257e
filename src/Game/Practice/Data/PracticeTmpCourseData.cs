using QV.Practice.Api;

namespace QV.Practice;

/// <summary>The courses that the player is putting together. They last as long as the game runs and the player stays.</summary>
public sealed class PracticeTmpCourseData : QVSingletonComponent<PracticeTmpCourseData>
{
    /// <summary>The menus that the player picked one by one; kept on the device.</summary>
    public PracticeCourse Select { get; } = new(QVConstants.Practice.SELECT_MENU_IDS);
    public PracticeCourse Recommend { get; } = new("");

    /// <summary>The course that is started.</summary>
    public PracticeCourse Apply { get; } = new("");

    protected override void OnCreated() =>
        On(
            ProxyBase.OnPlayerForgotten,
            _ =>
            {
                foreach (var course in (PracticeCourse[])[Select, Recommend, Apply])
                    course.ClearCourse();
            }
        );

    /// <summary>Five menu ids in course order; 0 is an empty place.</summary>
    public sealed class PracticeCourse
    {
        readonly int[] orgMenu = new int[PracticeApiDataManager.MENU_MAX];
        readonly string key;

        /// <param name="key">Its entry in the preferences; empty for a course that is not kept.</param>
        public PracticeCourse(string key)
        {
            this.key = key;
            if (key != "" && LocalPrefs.Instance.Get<LocalPrefs.Int32Array>(key)?.array is { } stored)
                stored.AsSpan(0, Math.Min(stored.Length, orgMenu.Length)).CopyTo(orgMenu);
        }

        /// <summary>The places themselves, which callers may change.</summary>
        public int[] GetAll() => orgMenu;

        /// <summary>Fills the first places. More ids than places change nothing.</summary>
        public void SetAll(ReadOnlySpan<int> ids)
        {
            ids.TryCopyTo(orgMenu);
            SaveLocalPrefs();
        }

        public void ClearCourse()
        {
            Array.Clear(orgMenu);
            SaveLocalPrefs();
        }

        public void SaveLocalPrefs()
        {
            if (key != "")
                LocalPrefs.Instance.Set(key, new LocalPrefs.Int32Array { array = orgMenu });
        }
    }
}
