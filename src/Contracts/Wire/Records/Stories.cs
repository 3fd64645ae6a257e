namespace QV.Proxy;

public sealed class StoryEndRequestVO : RequestBaseVO
{
    /// <summary>A value of <c>StoryType</c>.</summary>
    public int story_type;

    /// <summary>Episode in the table of that type.</summary>
    public int story_id;
}

public sealed class StoryEndResponseVO : ResponseBaseVO
{
    /// <summary>Not read; the tables go into common.user.</summary>
    public UserGetVO? user;
}

public sealed class StoryReleaseRequestVO : RequestBaseVO
{
    /// <summary>Always 4.</summary>
    public int story_type;

    /// <summary>Event episode opened with a key item.</summary>
    public int story_id;
}

public sealed class StoryReleaseResponseVO : ResponseBaseVO
{
    /// <summary>Not read.</summary>
    public UserGetVO? user;
}

public sealed class StoryPhotoReadRequestVO : RequestBaseVO
{
    /// <summary>Photo looked at.</summary>
    public int story_school_photo_id;
}

public sealed class StoryPhotoReadResponseVO : ResponseBaseVO
{
    /// <summary>Not read.</summary>
    public UserGetVO? user;
}

public sealed class StoryEventTopRequestVO : RequestBaseVO
{
    public int event_id;
}

public sealed class StoryEventTopResponseVO : ResponseBaseVO
{
    /// <summary>Not read.</summary>
    public UserGetVO? user;
}
