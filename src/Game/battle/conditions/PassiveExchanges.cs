/// <summary>Passive skills that exchange two of a member's values for as long as they work.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>Values of a fighter are exchanged now.</summary>
        public bool[] hasExchangedValues = new bool[Battlers];
    }

    /// <summary>Passive skills as the battle begins. Whoever sets or clears BtlFlg2.NoPassives calls it afterwards.</summary>
    public void BtlStartPassiveKoukaExection(GameLib app, int chkChrIdx)
    {
        var isOn = IsBtlPlayer(app, chkChrIdx) && (app.btl_chr_flg2[chkChrIdx] & BtlFlg2.NoPassives) == 0;
        if (app.hasExchangedValues[chkChrIdx] == isOn)
            return;
        app.hasExchangedValues[chkChrIdx] = isOn;
        var effects = PassivesOf(app, chkChrIdx).Select(static passive => passive.Effect);
        foreach (var effect in isOn ? effects : effects.Reverse())
            switch (effect)
            {
                case PassiveEffect.ExchangesAttackAndDefence:
                    Exchange(app.btl_chr_atk, app.btl_chr_def);
                    break;
                case PassiveEffect.ExchangesMagicAndItsDefence:
                    Exchange(app.btl_chr_int, app.btl_chr_mdef);
                    break;
                case PassiveEffect.ExchangesAttackAndMagic:
                    Exchange(app.btl_chr_atk, app.btl_chr_int);
                    break;
            }

        void Exchange(short[] one, short[] other) => (one[chkChrIdx], other[chkChrIdx]) = (other[chkChrIdx], one[chkChrIdx]);
    }

    /// <summary>Effects and values of the passive skills that a member has set, whether they work now or not.</summary>
    IEnumerable<(int Effect, int Value)> PassivesOf(GameLib app, int fighter)
    {
        var character = GetCharaID(app, fighter);
        for (var number = SkillNumbers.Passives; number < SkillNumbers.OwnSkills; number++)
            if (IsPassiveOn(app, character, number))
                for (var slot = 0; slot < 2; slot++)
                    yield return (SkillRow(number)[SkillColumn.Effect + slot], SkillRow(number)[SkillColumn.Value + slot]);
    }
}
