/// <summary>What an enemy is going to do, worked out before its turn, and how the enemies close up.</summary>
public partial class gameSystem
{
    /// <summary>Thinks ahead what it does next (btl_emy_act_keep). Nothing else changes.</summary>
    public void BtlEmyKeepActionSet(GameLib app, int actIdx, bool isRrenzokuKoudou)
    {
        const int Action = 0, Skill = 1, Target = 4, Done = 7;
        var enemy = actIdx - app.btl_ply_max;
        var (action, skill, turn) = (app.btlAction, app.selectSkillIdx, app.btl_chr_turn[actIdx]);
        app.btl_chr_turn[actIdx]++;
        if (!KeepEventSkill(app, enemy, !isRrenzokuKoudou))
        {
            BtlEmyFastTargetSet(app, actIdx);
            BtlEmyActionSet(app, actIdx, 0);
            BtlEmyActionChk(app, actIdx, false);
        }
        app.btl_emy_act_keep[enemy, Action] = app.btlAction;
        app.btl_emy_act_keep[enemy, Skill] = app.selectSkillIdx;
        app.btl_emy_act_keep[enemy, Target] = app.Attack_Target;
        if (app.btlAction == BtlAction.Skill)
        {
            const int OfRange = 100, OfRange2 = 101;
            app.btl_emy_act_keep[enemy, Done] = 0;
            if (GetSkillTargetType(app, app.selectSkillIdx, actIdx) is >= SkillRange.FrontRow and <= SkillRange.BackRow and var type)
                app.btl_emy_act_keep[enemy, Target] = type == SkillRange.BackRow ? OfRange2 : OfRange;
        }
        (app.btlAction, app.selectSkillIdx, app.btl_chr_turn[actIdx]) = (action, skill, turn);
        BtlTargetReset(app);
    }

    /// <summary>What enemies had thought of is thought over.</summary>
    public void BtlEmyKeepActionClear(GameLib app)
    {
        const int Known = 5;
        for (var enemy = 0; enemy < GameLib.BattleSide; enemy++)
            app.btl_emy_act_keep[enemy, Known] = 0;
    }

    /// <summary>A skill that the moment asks for.</summary>
    bool KeepEventSkill(GameLib app, int enemy, bool isFirst)
    {
        if (BtlEmyEventChk(app, enemy, isFirst) is var entry && (entry == -1 || !GetThought(app, enemy, entry, out var thought) || thought.Action != Thought.UsesSkillFirst))
            return false;
        (app.btlAction, app.selectSkillIdx) = (BtlAction.Skill, thought.Skill);
        app.Attack_Target = GetBtlEmyEventSkillTarget(app, app.selectSkillIdx);
        BtlEmyEventEndSet(app, enemy);
        return true;
    }

    /// <summary>Its skills that do damage, in the list of items. The last one of more than two is kept back.</summary>
    public void BtlEmyTuigekiSkillList(GameLib app, int emyIdx)
    {
        app.have_item_list_max = 0;
        int enemy = emyIdx - app.btl_ply_max, count = app.btl_emy_have_skill_max[enemy];
        for (var i = 0; i < (count > 2 ? count - 1 : count); i++)
            if (SkillRow(app.btl_emy_skill[enemy][i])[SkillColumn.Kind] <= SkillKind.LastDamage)
                AddToWorkList(app, app.btl_emy_skill[enemy][i]);
        if (app.have_item_list_max == 0)
            AddToWorkList(app, SkillNumbers.EnemySkills);
    }

    /// <summary>Single enemies come before large ones: to the front, or else to the right. They change places with them.</summary>
    public void BtlEmyAreaAdjust(GameLib app)
    {
        const int Back = 3, Left = -1;
        var hasMoved = false;
        for (int fighter = app.btl_ply_max; fighter < app.btl_chr_max; fighter++)
            if (app.btl_chr_size[fighter] is EnemySize.Square or EnemySize.Row && app.btl_chr_area[fighter] is >= 9 and <= 11)
                hasMoved |= ChangePlaces(app, fighter, Back);
        for (int fighter = app.btl_ply_max; fighter < app.btl_chr_max && !hasMoved; fighter++)
            if (app.btl_chr_size[fighter] == EnemySize.Column && app.btl_chr_area[fighter] == 11)
                hasMoved = ChangePlaces(app, fighter, Left);
    }

    /// <summary>Moves a large enemy by one area. Single ones that stand there take the areas that it leaves; without any it stays.</summary>
    bool ChangePlaces(GameLib app, int fighter, int step)
    {
        var areas = app.area_emy_idx_tbl;
        var singles = 0;
        for (var cell = 0; cell < areas.Length; cell++)
            if (IsEntered(cell) && areas[cell] != -1)
            {
                if (app.btl_chr_size[areas[cell]] != EnemySize.One)
                    return false;
                singles++;
            }
        if (singles == 0)
            return false;
        // From an area that it enters, as many steps back as it is long lead to one that it leaves
        var way = step * (app.btl_chr_size[fighter] == EnemySize.Square ? 2 : 1);
        for (var cell = 0; cell < areas.Length; cell++)
            if (IsEntered(cell) && areas[cell] is not -1 and var single)
                PutEnemy(app, single, GameLib.BattleSide + cell - way);
        PutEnemy(app, fighter, app.btl_chr_area[fighter] + step);
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
        {
            BtlEmyAreaDataDelete(app, enemy);
            if (app.btl_chr_hp[enemy] > 0)
                BtlEmyAreaDataSet(app, app.btl_chr_area[enemy], enemy, app.btl_chr_size[enemy]);
        }
        return true;

        bool IsEntered(int cell) => areas[cell] != fighter && cell - step >= 0 && cell - step < areas.Length && areas[cell - step] == fighter;
    }

    void PutEnemy(GameLib app, int fighter, int area)
    {
        app.btl_chr_area[fighter] = app.mon_set_area_tbl[fighter - app.btl_ply_max] = (short)area;
        MoveToArea(app, fighter);
    }
}
