using System.Text.Json.Serialization;

namespace QV.Proxy;

public sealed class FriendTopRequestVO : RequestBaseVO;

public sealed class FriendTopResponseVO : ResponseBaseVO;

public sealed class FollowRequestVO : RequestBaseVO
{
    /// <summary>Player to follow, or to follow no more.</summary>
    public int follow_user_id;
}

public sealed class FollowerRequestVO : RequestBaseVO
{
    public int follower_user_id;
}

public sealed class FollowResponseVO : ResponseBaseVO;

public sealed class FriendStatus
{
    /// <summary>Row id.</summary>
    public int id;

    /// <summary>A value of <c>Relation</c>.</summary>
    public int friend_status;
}

public sealed class FriendFollowListRequestVO : RequestBaseVO;

public sealed class FriendFollowListResponseVO : ResponseBaseVO
{
    [Always]
    public FollowListResponseAction action = null!;
}

public sealed class FollowListResponseAction
{
    [Always]
    public FollowListResponseResult result = null!;
}

public sealed class FollowListResponseResult
{
    /// <summary>Players followed.</summary>
    [Always]
    public FriendInformation[] follow_user_list = null!;

    /// <summary>How many the player follows.</summary>
    public int follow_num;

    /// <summary>How many follow the player.</summary>
    public int follower_num;
}

public sealed class FriendFollowerListRequestVO : RequestBaseVO;

public sealed class FriendFollowerListResponseVO : ResponseBaseVO
{
    [Always]
    public FollowerListResponseAction action = null!;
}

public sealed class FollowerListResponseAction
{
    [Always]
    public FollowerListResponseResult result = null!;
}

public sealed class FollowerListResponseResult
{
    [Always]
    public FriendInformation[] follower_user_list = null!;

    /// <summary>How many the player follows.</summary>
    public int follow_num;

    /// <summary>How many follow the player.</summary>
    public int follower_num;
}

public sealed class FriendRecommendRequestVO : RequestBaseVO;

public sealed class FriendRecommendResponseVO : ResponseBaseVO
{
    [Always]
    public FriendRecommendAction action = null!;
}

public sealed class FriendRecommendAction
{
    [Always]
    public FriendRecommendResult result = null!;
}

public sealed class FriendRecommendResult
{
    /// <summary>Players proposed.</summary>
    [Always]
    public FriendInformation[] recommend_list = null!;

    /// <summary>How many the player follows.</summary>
    public int follow_num;

    /// <summary>How many follow the player.</summary>
    public int follower_num;
}

public sealed class FriendSearchRequestVO : RequestBaseVO
{
    /// <summary>Digits as typed.</summary>
    public string manager_id = "";
}

public sealed class FriendSearchResponseVO : ResponseBaseVO
{
    [Always]
    public FriendSearchAction action = null!;
}

public sealed class FriendSearchAction
{
    [Always]
    public FriendSearchResult result = null!;
}

public sealed class FriendSearchResult
{
    /// <summary>The player found; without a name = nobody.</summary>
    [Always]
    public FriendInformation user_data = null!;

    /// <summary>How many the player follows.</summary>
    public int follow_num;

    /// <summary>How many follow the player.</summary>
    public int follower_num;
}

public sealed class FriendInformation
{
    /// <summary>Player.</summary>
    public int user_id;

    /// <summary>Name shown.</summary>
    public string? name;

    /// <summary>Manager rank.</summary>
    public int rank;

    /// <summary>Exactly 19 characters, cut by position.</summary>
    [Always]
    public string last_login_at = null!;

    /// <summary>Title shown as label.</summary>
    public int label_title_id;

    /// <summary>Number on the label.</summary>
    public int label_title_number;

    /// <summary>Title shown as trophy.</summary>
    public int trophy_title_id;

    /// <summary>Profile message.</summary>
    public string? message;

    /// <summary>Card shown for the player.</summary>
    public int leader_card_id;

    public int leader_card_level;

    /// <summary>0 normal, 1 awakened.</summary>
    public int leader_card_image_type;

    /// <summary>A value of <c>Relation</c>.</summary>
    public int friend_type;
}

public sealed class FriendProfileRequestVO : RequestBaseVO
{
    /// <summary>Player asked for.</summary>
    public int friend_user_id;
}

public sealed class FriendProfileResponseVO : ResponseBaseVO
{
    [Always]
    public FriendProfileAction action = null!;
}

public sealed class FriendProfileAction
{
    [Always]
    public FriendProfileResult result = null!;
}

public sealed class FriendProfileResult
{
    /// <summary>The other player's profile.</summary>
    [Always]
    public FriendUserProfile user_profile = null!;

    /// <summary>How many the asking player follows.</summary>
    public int follow_num;

    /// <summary>How many follow the asking player.</summary>
    public int follower_num;
}

public sealed class FriendUserProfile
{
    /// <summary>0 = none.</summary>
    public int favorite_character_id;

    /// <summary>Costume of that character; 0 = none.</summary>
    public int anim2d_costume_id;

    /// <summary>Name shown.</summary>
    public string? name;

    /// <summary>Manager rank.</summary>
    public int rank;

    /// <summary>Ten digits.</summary>
    public long manager_id;

    /// <summary>Title shown as label.</summary>
    public int label_title_id;

    /// <summary>Number on the label.</summary>
    public int label_title_number;

    /// <summary>Title shown as trophy.</summary>
    public int trophy_title_id;

    /// <summary>Profile message.</summary>
    public string? message;

    /// <summary>Exactly 19 characters when sent.</summary>
    public string last_login_at = "";

    /// <summary>"month/day".</summary>
    public string birthday = "";

    /// <summary>A value of <c>Relation</c>.</summary>
    public int friend_type;

    public int league_class_id;

    /// <summary>What others may see.</summary>
    [Always]
    public FriendProfileSetting profile_setting = null!;

    /// <summary>Design of the profile card.</summary>
    [Always]
    public FriendProfileCard profile_card = null!;
}

public sealed class FriendProfileSetting
{
    /// <summary>Row id.</summary>
    public int id;

    /// <summary>Player.</summary>
    public int user_id;

    /// <summary>1 = visible to others.</summary>
    public int is_show_rank;

    /// <summary>1 = shown.</summary>
    public int is_show_manager_id;

    /// <summary>1 = shown.</summary>
    public int is_show_birthday;

    /// <summary>1 = shown.</summary>
    public int is_show_last_login_at;

    /// <summary>1 = others may follow from the profile.</summary>
    public int is_show_friend_request;

    /// <summary>1 = others may open the card.</summary>
    public int is_show_profile_card;
}

public sealed class FriendProfileCard
{
    /// <summary>0 right, 1 top, 2 bottom, 3 left.</summary>
    public int profile_layout_type;

    /// <summary>Card background.</summary>
    public int background_id;

    /// <summary>Text on the profile card.</summary>
    public string? comment;

    /// <summary>Card in slot 1; 0 = empty.</summary>
    public int card_id_1;

    /// <summary>1 = shown.</summary>
    public int is_show_bg_1;

    /// <summary>1 = the picture before awakening. The protocol writes this name without the second "_".</summary>
    public int image_type1;

    /// <summary>Hundredths as integer text.</summary>
    public string pos_x_1 = "0";

    public string pos_y_1 = "0";

    /// <summary>Hundredths.</summary>
    public int scale_1;

    /// <summary>Card in slot 2; 0 = empty.</summary>
    public int card_id_2;

    /// <summary>1 = shown.</summary>
    public int is_show_bg_2;

    /// <summary>1 = the picture before awakening. The protocol writes this name without the second "_".</summary>
    public int image_type2;

    /// <summary>Hundredths as integer text.</summary>
    public string pos_x_2 = "0";

    public string pos_y_2 = "0";

    /// <summary>Hundredths.</summary>
    public int scale_2;

    /// <summary>Card in slot 3; 0 = empty.</summary>
    public int card_id_3;

    /// <summary>1 = shown.</summary>
    public int is_show_bg_3;

    /// <summary>1 = the picture before awakening. The protocol writes this name without the second "_".</summary>
    public int image_type3;

    /// <summary>Hundredths as integer text.</summary>
    public string pos_x_3 = "0";

    public string pos_y_3 = "0";

    /// <summary>Hundredths.</summary>
    public int scale_3;

    /// <summary>Card in slot 4; 0 = empty.</summary>
    public int card_id_4;

    /// <summary>1 = shown.</summary>
    public int is_show_bg_4;

    /// <summary>1 = the picture before awakening. The protocol writes this name without the second "_".</summary>
    public int image_type4;

    /// <summary>Hundredths as integer text.</summary>
    public string pos_x_4 = "0";

    public string pos_y_4 = "0";

    /// <summary>Hundredths.</summary>
    public int scale_4;

    /// <summary>Card in slot 5; 0 = empty.</summary>
    public int card_id_5;

    /// <summary>1 = shown.</summary>
    public int is_show_bg_5;

    /// <summary>1 = the picture before awakening. The protocol writes this name without the second "_".</summary>
    public int image_type5;

    /// <summary>Hundredths as integer text.</summary>
    public string pos_x_5 = "0";

    public string pos_y_5 = "0";

    /// <summary>Hundredths.</summary>
    public int scale_5;

    /// <summary>1 = shown on the card.</summary>
    public int is_show_rank;

    /// <summary>1 = shown.</summary>
    public int is_show_class_id;

    /// <summary>1 = shown.</summary>
    public int is_show_comment;

    /// <summary>1 = shown.</summary>
    public int is_show_title;

    /// <summary>1 = shown.</summary>
    public int is_show_character;

    /// <summary>1 = shown.</summary>
    public int is_show_profile;

    /// <summary>1 = shown.</summary>
    public int is_show_manager_id;
}

/// <summary>What is not set is not sent, and stays as it is.</summary>
public sealed class ProfileEditRequestVO : RequestBaseVO
{
    /// <summary>Trimmed.</summary>
    public string name = "";

    /// <summary>Trimmed.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? message;

    /// <summary>Birthday.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? month;

    /// <summary>Birthday.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? day;

    /// <summary>Favourite character.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? favorite_character_id;

    /// <summary>1 = visible to others.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? is_show_rank;

    /// <summary>1 = shown.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? is_show_manager_id;

    /// <summary>1 = shown.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? is_show_birthday;

    /// <summary>1 = shown.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? is_show_last_login_at;

    /// <summary>1 = shown.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? is_show_friend_request;

    /// <summary>1 = shown.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? is_show_profile_card;
}

public sealed class ProfileEditResponseVO : ResponseBaseVO
{
    public ProfileEditVO? action;

    /// <summary>Not read.</summary>
    public UserGetVO? user;
}

public sealed class ProfileEditVO;

public sealed class ProfileCardProfileEditRequestVO : RequestBaseVO
{
    /// <summary>0 right, 1 top, 2 bottom, 3 left.</summary>
    public int layout_type;

    /// <summary>1 = shown on the card.</summary>
    public int is_show_rank;

    /// <summary>1 = shown.</summary>
    public int is_show_class_id;

    /// <summary>1 = shown.</summary>
    public int is_show_comment;

    /// <summary>1 = shown.</summary>
    public int is_show_manager_id;

    /// <summary>1 = shown.</summary>
    public int is_show_title;

    /// <summary>1 = shown.</summary>
    public int is_show_character;
}

public sealed class ProfileCardProfileEditResponceVO : ResponseBaseVO
{
    /// <summary>Not read.</summary>
    public UProfileCardVO? u_profile_card;
}

public sealed class ProfileCardDesignEditRequestVO : RequestBaseVO
{
    /// <summary>Card background.</summary>
    public int background_id;

    /// <summary>Always five, in slot order.</summary>
    public DesignCardInfo[] cards = [];

    /// <summary>1 = the profile block is shown.</summary>
    public int is_show_profile;
}

public sealed class ProfileCardDesignEditResponceVO : ResponseBaseVO
{
    /// <summary>Not read.</summary>
    public UProfileCardVO? u_profile_card;
}

public sealed class ProfileCardCommentEditRequestVO : RequestBaseVO
{
    /// <summary>Text on the profile card.</summary>
    public string comment = "";
}

public sealed class ProfileCardCommentEditResponceVO : ResponseBaseVO
{
    /// <summary>Not read.</summary>
    public UProfileCardVO? u_profile_card;
}

public sealed class PassChatMessageReadRequestVO : RequestBaseVO
{
    /// <summary>1 team, 2 one character, 3 group.</summary>
    public int passchat_type;

    /// <summary>Conversation of that kind; for 2 the character.</summary>
    public int location_id;
}

public sealed class PassChatMessageProtectRequestVO : RequestBaseVO
{
    /// <summary>As in PassChatMessageReadRequestVO.</summary>
    public int passchat_type;

    /// <summary>As in PassChatMessageReadRequestVO.</summary>
    public int location_id;

    /// <summary>Places in the conversation from 1, read then unread; not message ids.</summary>
    public int[] protect_message_numbers = [];

    public int[] unprotect_message_numbers = [];
}

public sealed class PassChatStoryReadRequestVO : RequestBaseVO
{
    /// <summary>Chat story read.</summary>
    public int passchat_story_id;
}

public sealed class PassChatStoryReleaseRequestVO : RequestBaseVO
{
    /// <summary>Chat story to unlock.</summary>
    public int passchat_story_id;
}
