/*
 * Serves the home screen: entering it, its five cards and their costumes, the news, the titles and
 * the record of watched movies. Enter does the most, since it also brings the player's state up to
 * date before it answers, in an order that matters: the clock first, then the day's missions and
 * login bonus, then events, chats and unlocks. SetCards and SetCostumes both write the single
 * UHomeCardVO row through Dress, where the position in the array is the position on the screen.
 */
namespace QV.LocalServer;

/// <summary>The home screen, and the start of each day.</summary>
static class HomeCalls
{
    /// <summary>
    /// The takeover warning appears from the third login day on, as long as the account is not
    /// linked.
    /// </summary>
    const int LoginsBeforeWarning = 3;
    static readonly TimeSpan ExpiresSoon = TimeSpan.FromDays(3);

    public static void Register(Rules rules)
    {
        rules.Add<HomeTopRequestVO>("home/top", Enter);
        rules.Add<HomeCardEditRequestVO>("home/card/edit", SetCards);
        rules.Add<HomeCostumeEditRequestVO>("home/costume/edit", SetCostumes);
        rules.Add("news/list", ListNews);
        rules.Add<UserTitleRequestVO>("user/title/edit", SetTitle);
        rules.Add<LogGalleryRequestVO>("log/gallery", static (_, _) => { });
        rules.Add<GalleryMovieRequestVO>("movie/start", KeepMovie);
    }

    static HomeTopResponseVO Enter(Visit visit, HomeTopRequestVO request)
    {
        if (request.is_delete_league_cache)
            visit.ForgetMatch();
        // A player has one diary, so the search takes whatever row there is and makes it on the
        // first visit.
        var diary = visit.Rows<Diary>().Find(static _ => true, static () => new());
        // The clock is followed before the steps below, because they compare stored times with the
        // present.
        visit.FollowClock(diary);
        visit.BringTimesBack();
        visit.StartDailyMissions();
        // CountDay decides whether a new day begins. If it does not, StartDay is not run and the
        // client gets an empty list of bonuses.
        ULoginBonusVO[] bonuses = visit.CountDay(diary) ? [.. visit.StartDay(diary)] : [];
        // The missions of a day that the clock has brought back may have been forgotten.
        visit.Reach(MissionAction.Login, 1);
        // The date is written only after FollowClock and CountDay have been given the diary, so
        // that they can still work with the earlier day.
        if (!Times.IsSameDay(diary.day_at, visit.Now))
            diary.day_at = visit.Now.Text();
        // Events can also begin in the middle of a day.
        visit.StartEvents();
        visit.DeliverTimedChats();
        visit.Unlock();
        // The answer is built last, so it includes presents that the steps above may have added. A
        // present whose limit reads as null does not count as expiring, because a comparison with
        // null is false.
        return new()
        {
            action = new()
            {
                login_bonus = bonuses,
                is_expiring_soon_presents = visit
                    .OpenPresents()
                    .Any(present => Period.Read(present.receive_limit_at) < visit.Now + ExpiresSoon),
                is_takeover_warning = visit.User.total_login_day_count >= LoginsBeforeWarning && !visit.IsLinked() ? 1 : 0,
                is_shop_badge = ShopCalls.NewSales(visit).Length,
            },
        };
    }

    /// <summary>
    /// Replaces the five cards and lets the costumes follow their characters. A 0 leaves a position
    /// empty and is not checked for ownership.
    /// </summary>
    static void SetCards(Visit visit, HomeCardEditRequestVO request)
    {
        int[] cards = [request.card_id_1, request.card_id_2, request.card_id_3, request.card_id_4, request.card_id_5];
        // The result is not used: the call is there to check the card, and it runs before the row
        // is touched.
        foreach (int card in cards.Where(static card => card != 0))
            visit.OwnedCard(card);
        var home = visit.Rows<UHomeCardVO>()[0];
        home.card_id_1 = cards[0];
        home.card_id_2 = cards[1];
        home.card_id_3 = cards[2];
        home.card_id_4 = cards[3];
        home.card_id_5 = cards[4];
        // A costume belongs to a character, so it moves to his new position with him.
        int[] worn =
        [
            home.costume_anim2d_id_1,
            home.costume_anim2d_id_2,
            home.costume_anim2d_id_3,
            home.costume_anim2d_id_4,
            home.costume_anim2d_id_5,
        ];
        // Each slot first tries its own old costume and then the others in order; 0 is left if
        // none fits. If characters A and B wear costumes 11 and 12 and swap places, the slots
        // change from 11, 12 to 12, 11. The old costumes were copied to worn, so writing the row
        // does not disturb the search.
        Dress(home, [.. cards.Select((card, slot) => worn.Prepend(worn[slot]).FirstOrDefault(costume => Fits(costume, card)))]);
        visit.Count(MissionAction.Home);

        // A costume fits if it belongs to the card's character. An unknown card gives null, which
        // equals no character id, so its slot gets no costume.
        bool Fits(int costume, int card) =>
            visit.Master.CostumeAnim2dMasterTable.FindById(costume) is { } row
            && row.CharacterId == visit.Master.CardMasterTable.FindById(card)?.CharacterId;
    }

    static void SetCostumes(Visit visit, HomeCostumeEditRequestVO request)
    {
        int[] costumes =
        [
            request.costume_anim2d_id_1,
            request.costume_anim2d_id_2,
            request.costume_anim2d_id_3,
            request.costume_anim2d_id_4,
            request.costume_anim2d_id_5,
        ];
        var owned = visit.Rows<UCostumeAnim2dVO>();
        // A 0 means no chosen costume and needs no owner. One costume that the player lacks
        // refuses the whole request, so the row is not half changed.
        if (costumes.Any(id => id != 0 && owned.Find(row => row.costume_id == id) == null))
            throw new Refusal(Code.NotAllowed, "持っていない衣装です");
        Dress(visit.Rows<UHomeCardVO>()[0], costumes);
        visit.Count(MissionAction.Home);
    }

    /// <summary>
    /// Expects exactly one entry for each of the five positions, in their order.
    /// </summary>
    static void Dress(UHomeCardVO home, int[] costumes)
    {
        home.costume_anim2d_id_1 = costumes[0];
        home.costume_anim2d_id_2 = costumes[1];
        home.costume_anim2d_id_3 = costumes[2];
        home.costume_anim2d_id_4 = costumes[3];
        home.costume_anim2d_id_5 = costumes[4];
    }

    /// <summary>
    /// Both lists come from the same notices, those of the current month whose period holds now.
    /// The pickup list is the part with a Banner above 0, and that number is also its sort order.
    /// </summary>
    static NewsResponseVO ListNews(Visit visit)
    {
        string pages = visit.Server.Addresses.Content + "/web";
        var notices = visit
            .Server.Options.World.Notices(GameDay.Month(visit.Now))
            .Where(notice => Period.Holds(notice.StartAt, notice.EndAt, visit.Now))
            .ToList();
        return new()
        {
            action = new()
            {
                news =
                [
                    .. notices.Select(notice => new NewsItemVO
                    {
                        id = notice.Id,
                        news_type = notice.Type,
                        is_attention = notice.IsImportant,
                        title = notice.Title,
                        page_url = $"{pages}/news/{notice.Id}",
                        sort_id = notice.Banner,
                        start_at = Times.ForNews(notice.StartAt),
                        end_at = Times.InFull(notice.EndAt),
                    }),
                ],
                pickup =
                [
                    .. notices
                        .Where(static notice => notice.Banner > 0)
                        .Select(notice => new NewsBannerItemVO
                        {
                            id = notice.Id,
                            page_url = $"{pages}/news/{notice.Id}",
                            pickup_banner_resource = $"{pages}/banner/{notice.Id}.png",
                            pickup_sort_id = notice.Banner,
                            start_at = Times.ForNews(notice.StartAt),
                            end_at = Times.InFull(notice.EndAt),
                        }),
                ],
            },
        };
    }

    static void SetTitle(Visit visit, UserTitleRequestVO request)
    {
        const int trophy = 1;
        const int label = 2;
        var title = visit.Rows<UTitleVO>().Find(row => row.title_id == request.title_id);
        // The player must own the title, and the requested type must be the one in the master
        // data. Otherwise a label could be set as a trophy.
        if (title == null || visit.Master.TitleMasterTable.FindById(request.title_id)?.TitleType != request.title_type)
            throw new Refusal(Code.NotAllowed, "まだ持っていない称号です");
        if (request.title_type == trophy)
            visit.User.trophy_title_id = title.title_id;
        else if (request.title_type == label)
        {
            // A label is stored with its number, which is copied from the player's title at this
            // moment.
            visit.User.label_title_id = title.title_id;
            visit.User.label_title_number = title.number;
        }
    }

    /// <summary>
    /// Remembers that a movie was started. The row is made on the first start and only found again
    /// later, so there is one row for each movie.
    /// </summary>
    static void KeepMovie(Visit visit, GalleryMovieRequestVO request)
    {
        if (
            visit.Master.MovieMasterTable.FindById(request.movie_id) is not { } movie
            || !Period.Holds(movie.PlayOpenAt, movie.PlayCloseAt, visit.Now)
        )
            throw new Refusal(Code.NotAllowed, "まだ見られないムービーです");
        visit.Rows<UMovieVO>().Find(row => row.movie_id == movie.Id, () => new() { movie_id = movie.Id });
    }
}
