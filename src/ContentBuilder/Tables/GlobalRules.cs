/*
 * Checks the global tables against each other and against names and numbers that the game's code
 * relies on. Check is the entry: it tests row counts and needed guides, then runs one method for
 * guides, keys, sounds and films, and last compares the triggers of stories. Faults are written to
 * the output and stop nothing, so one run reports as many as it finds. The static lists hold what
 * the code expects and must be kept in step with it.
 */
using System.Globalization;
using Quelmar.ConfigHub.Ad;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>What the global tables must hold beyond the rules of single fields.</summary>
sealed class GlobalRules(TableSet tables, JobOutput output)
{
    /// <summary>The numbers that open events.</summary>
    static readonly IEnumerable<string> unlocks =
        from type in typeof(EventFeatures).Assembly.GetTypes()
        where type.IsAssignableTo(typeof(IActivity)) && !type.IsAbstract
        let rule = ((IActivity)Activator.CreateInstance(type)!).Unlock
        where rule != UnlockRule.Always
        select rule.Key;

    /// <summary>Numbers that read 0 when they are missing, which breaks a rule or opens a feature at once.</summary>
    static readonly string[] numbersInCode =
    [
        "InitEnergy", "InitCoin", "InitDiamond", "MaxUserEnergy", "EnergyRefillTime", "EnergyRefillAmount", "EnergyGemPrice",
        "energy_frenzy_level", "energy_frenzy_charge_level", "energy_frenzy_quota", "TodayMaxBubbleCount", "ProductBubbleCD",
        "bubble_break_product", "reward_infirst_level", "ballon_cd", "StoreGuideTaskNum", "shop_unlock", "Bubble_unlock", "package_unlock",
        "customer_gift_unlock", "balloon_unlock", "item_sell_unlock", "daily_task_unlock", "LikeUsUnlockLevel", "RateUsUnlockLevel",
        "gift_bag_link_unlock", "masterCard_unlock", "sotre_bundle_unlock", "store_task_assist", "icebreak_pack_unlock",
        "piggybank_unlock", "superlogingift_unlock", "daily_login", "daily_pack_unlock", "item_desc_purchase_unlock",
        "tv_reward", "flash_sale_unlock", "taskcenter_unlock", "payrebate_unlock", "payrebatelocal_unlock",
        "1_0_10_reward", "MysteryGiftDisplayTime", "daily_package_task_num", "daily_package_task_num_days", "daily_package_task_num_min",
        "icebreak_pack_auto", "payrebate_continuousTime", .. unlocks.Distinct(),
    ];

    /// <summary>
    /// These keys must exist like the numbers above, but CheckKeys does not ask that their values
    /// be whole numbers.
    /// </summary>
    static readonly string[] textsInCode = ["Task_Bonus_Display", "gpstore_url", "like_us_facebook_url"];

    /// <summary>Sounds that the code plays by name.</summary>
    static readonly string[] soundNamesInCode =
    [
        "Audios/BGM/sfx_ASMR_bg", "Audios/Sounds/sfx_button_m", "Audios/Sounds/sfx_ui_inferface_open_close", "Audios/Sounds/sfx_ui_transition",
        "Audios/Sounds/sfx_room_item_change", "Audios/Sounds/sxf_ui_common_dialogue", "Audios/Sounds/sfx_slipt", "Audios/Sounds/sfx_ui_merge_tone_max",
        .. Enumerable.Range(1, 15).Select(tone => $"Audios/Sounds/sfx_ui_merge_tone_{tone}"),
    ];

    /// <summary>The step that ends the first visit.</summary>
    static readonly int[] guidesInCode = [101];

    /// <summary>Targets that steps need not wait for.</summary>
    static readonly GuideTargetType[] noTargets = [GuideTargetType.None, GuideTargetType.EnterASMR];

    /// <summary>
    /// Must stand below noTargets: static fields are set in the order of the text, and further up
    /// the list would still be null here.
    /// </summary>
    static readonly GuideTargetType[] targets = [.. noTargets, .. GameGuideHooks.Targets, .. EventsGuideHooks.Targets];
    static readonly GuideTriggerPosition[] positions = [.. GameGuideHooks.Positions, .. EventsGuideHooks.Positions];

    /// <summary>Numbers that hold rewards as text, and the sign between two of them.</summary>
    static readonly (string Key, char Sign)[] rewardTexts =
        [("LikeUs_reward", '#'), ("link_fb_reward", ';'), ("link_apple_reward", ';'), ("compensate_item", ';')];

    /// <summary>
    /// The least number of rows for each table. Three rows in pushnotification are reported, four
    /// pass.
    /// </summary>
    static readonly (string Table, int Rows)[] needed = [("pushnotification", 4), ("energypackage", 1), ("payrebatelocal", 1)];

    public void Check()
    {
        foreach (var (name, rows) in needed.Where(one => Table(one.Table).Rows.Count < one.Rows))
            output.Error(Table(name).File, 1, $"The table needs at least {rows} rows.");
        foreach (var id in guidesInCode.Except(Table("guide").Rows.Select(row => row.Data.GetID())))
            output.Error(Table("guide").File, 1, $"The game's code needs the guide {id}.");
        CheckGuides();
        CheckKeys();
        CheckSounds();
        CheckFilms();
        foreach (var row in Table("avatar").Rows)
            if (row.Data is TableAvatar avatar)
                output.Check("sprite", $"{avatar.headIconAtlas}/{avatar.headIconName}", row.File, row.Line);
        tables.CheckRounds<TableStory>("configs/global/story", nameof(TableStory.next_id), output, line => [line.next_id]);
        // A story has one parameter, which is wrapped in a list because CheckTriggers expects
        // several.
        CheckTriggers<TableStory>("story", row => row.triggerPosition, row => [row.triggerParam]);
        // A missing parameter list counts as one empty text, so two such rows at the same position
        // still clash. An empty list yields no parameter and clashes with nothing.
        CheckTriggers<TableStoryMovie>("storymovie", row => row.triggerPosition, row => row.triggerParam ?? [""]);
    }

    /// <summary>A step without its target would wait for ever, and keep others from showing.</summary>
    void CheckGuides()
    {
        foreach (var row in Table("guide").Rows)
        {
            var step = (TableGuide)row.Data;
            // The table holds a plain number, and the cast to the enum accepts any number. One
            // without a name is not in the list and appears in the message as the number itself.
            if (!targets.Contains((GuideTargetType)step.targetType))
                output.Error(row.File, row.Line, $"targetType: No call of RegisterTarget names {(GuideTargetType)step.targetType}.");
            if (!positions.Contains((GuideTriggerPosition)step.triggerPosition))
                output.Error(row.File, row.Line, $"triggerPosition: No call of Trigger names {(GuideTriggerPosition)step.triggerPosition}.");
        }
    }

    void CheckKeys()
    {
        // A lookup and not a dictionary: a key may stand in several rows, which are then checked
        // one by one, and a missing key gives an empty group, so the loops below pass over what
        // has just been reported as missing.
        var rows = Table("globalconfignumber").Rows.ToLookup(row => ((TableGlobalConfigNumber)row.Data).key);
        foreach (var key in numbersInCode.Concat(textsInCode).Concat(rewardTexts.Select(text => text.Key)).Where(key => !rows.Contains(key)))
            output.Error(Table("globalconfignumber").File, 1, $"The game's code needs the key \"{key}\".");
        // Both "1.5" and an empty value are reported, while "-3" passes, because the sign of a
        // number is not judged here.
        foreach (var row in numbersInCode.SelectMany(key => rows[key]))
            if (((TableGlobalConfigNumber)row.Data).value is var value && !int.TryParse(value, CultureInfo.InvariantCulture, out _))
                output.Error(row.File, row.Line, $"value: \"{value}\" is not a whole number.");

        // A reward may name a row of either table, so the ids of both go into one set.
        var ids = tables.RowsOf(typeof(TableItem)).Concat(tables.RowsOf(typeof(TableMergeItem))).Select(row => row.Data.GetID()).ToHashSet();
        // The value is split at the key's own sign, then each part at the comma. With '#',
        // "101,5#102,0" gives "101,5", which passes if 101 is a known id, and "102,0", which is
        // reported because the amount must be at least 1. A sign at the end leaves an empty part,
        // which is reported too.
        foreach (var (key, sign) in rewardTexts)
            foreach (var row in rows[key])
                foreach (var reward in ((TableGlobalConfigNumber)row.Data).value.Split(sign))
                    if (reward.Split(',') is not [var id, var count] || !int.TryParse(id, CultureInfo.InvariantCulture, out var known)
                        || !ids.Contains(known)
                        || !int.TryParse(count, CultureInfo.InvariantCulture, out var amount)
                        || amount < 1)
                        output.Error(row.File, row.Line, $"value: \"{reward}\" is no reward such as \"101,5\".");
    }

    /// <summary>Presents that come in turn begin anew every day, so a day has to have films enough for the last one.</summary>
    void CheckFilms()
    {
        var presents = tables.ById<Bonus>();
        tables.Check<RVAd>("configs/ads/rvad", output, place =>
        {
            // Presents count one by one in the formats 1 and 3. For other formats, or an unknown
            // Bonus, the length is 0 and the list of prices alone decides the number of steps.
            var inTurn = presents.GetValueOrDefault(place.Bonus) is { RewardFormat: 1 or 3 } list ? list.Rewardid.Length : 0;
            // Adds up the films for the steps of a day. Steps beyond the list of prices cost as
            // much as its last entry, and without prices a step costs 1. With four presents and
            // the prices 1 and 2 that makes 1 + 2 + 2 + 2 = 7.
            var films = Enumerable.Range(0, Math.Max(inTurn, place.Price_idex.Length)).Sum(step => place.Price_idex.Length == 0 ? 1 : place.Price_idex[Math.Min(step, place.Price_idex.Length - 1)]);
            // For a sum of 7 films, a limit of 6 is reported and 7 passes.
            return place.LimitPerDay < films ? [$"LimitPerDay: The last present of the day takes {films} films."] : [];
        });
    }

    void CheckSounds()
    {
        var rows = Table("sound").Rows;
        // Compares by id, so a member added to SoundId needs a row in the table before this check
        // passes.
        foreach (var sound in Enum.GetValues<SoundId>().Except(rows.Select(row => (SoundId)row.Data.GetID())))
            output.Error(Table("sound").File, 1, $"The game's code needs the sound {(int)sound}, {sound}.");
        foreach (var name in soundNamesInCode)
            output.Check("sound", name, Table("sound").File, 1);
        foreach (var row in rows)
        {
            var sound = (TableSound)row.Data;
            // A row gives the name without its folder. The music folder is asked first, without a
            // report; a name not found there is then checked under Sounds, so an error speaks of
            // that folder even if music was meant.
            if (!output.Names("sound").Has("Audios/BGM/" + sound.sound_name))
                output.Check("sound", "Audios/Sounds/" + sound.sound_name, row.File, row.Line);
        }
    }

    /// <summary>
    /// Reports rows that would start at the same position with the same parameter. T must be the
    /// row type of the named table, or the casts fail.
    /// </summary>
    void CheckTriggers<T>(string name, Func<T, int> position, Func<T, string[]> parameters) where T : TableBase
    {
        var seen = new HashSet<(int, string)>();
        // Rows at position 0 or below are left out. The first row to claim a pair keeps it and
        // later ones are reported: if two rows have position 2 and "5", the second gets the error.
        // A row that repeats a parameter clashes with itself.
        foreach (var row in Table(name).Rows.Where(row => position((T)row.Data) > 0))
            foreach (var parameter in parameters((T)row.Data))
                if (!seen.Add((position((T)row.Data), parameter)))
                    output.Error(row.File, row.Line, $"triggerParam: Something else already starts at position {position((T)row.Data)} with \"{parameter}\".");
    }

    Table Table(string name) => tables["configs/global/" + name];
}
